/*
 * Checks the HTTP client against a server inside the test process, and the opening of links
 * against an xdg-open script of the test's own. The fixture holds the main loop and the server.
 * Its Ask starts a request, runs the loop until the task is done and folds failures into an answer
 * with status 0, so tests can compare plain values. The certificate test serves from a second
 * thread, because its server blocks while the loop has to go on running.
 */
#include <gtest/gtest.h>
#include <openssl/ssl.h>
#include <openssl/x509.h>

#include <fstream>

#include "Engine/Basics/Log.h"
#include "Engine/Network/Http.h"
#include "Engine/Network/OpenLink.h"
#include "tests/LocalServer.h"
#include "tests/TemporaryDataFolder.h"

namespace Larkspur::Engine {
namespace {

class HttpTest : public testing::Test {
protected:
    /// The answer, or the error's text as its body.
    HttpAnswer Ask(HttpRequest request) {
        const auto task = HttpGet(request);
        // A request that hangs gives a text without any of the words the tests look for, such as
        // "Timeout" or "connect", so those checks fail instead of waiting on.
        if (!RunUntil(loop, [&] { return task.IsDone(); })) return {0, "never ended"};
        try {
            return task.GetResult();
        } catch (const HttpError& error) {
            return {0, error.what()};
        }
    }

    MainLoop loop;
    LocalServer server{[](const std::string& path) -> std::string {
        if (path == "/news") return LocalServer::Answer("200 OK", "Parcels arrived");
        if (path == "/moved") return LocalServer::Answer("302 Found", "", "Location: /news\r\n");
        if (path == "/circle") return LocalServer::Answer("302 Found", "", "Location: /circle\r\n");
        if (path == "/file") return LocalServer::Answer("302 Found", "", "Location: file:///etc/hostname\r\n");
        if (path == "/silent") return "";
        return LocalServer::Answer("404 Not Found", "nothing here");
    }};
};

TEST_F(HttpTest, BringsWhatTheServerSays) {
    // The 302 of /moved must not show: the client follows it and brings the page behind it. A 404
    // is an answer with a body, not an error.
    const struct {
        const char *path, *body;
        int status;
    } cases[] = {{"/news", "Parcels arrived", 200}, {"/moved", "Parcels arrived", 200}, {"/nowhere", "nothing here", 404}};
    for (const auto& each : cases) {
        const auto answer = Ask({server.Address(each.path)});
        EXPECT_EQ(answer.status, each.status) << each.path;
        EXPECT_EQ(answer.body, each.body) << each.path;
    }
}

TEST_F(HttpTest, SaysWhyThereIsNoAnswer) {
    EXPECT_NE(Ask({server.Address("/silent"), 0.05}).body.find("Timeout"), std::string::npos);
    EXPECT_NE(Ask({server.Address("/circle")}).body.find("redirect"), std::string::npos);
    EXPECT_EQ(Ask({server.Address("/file")}).status, 0);
    EXPECT_EQ(Ask({"file:///etc/hostname"}).status, 0);
    // Taken before Close, so that the request goes to a port where the server no longer listens.
    const auto address = server.Address("/news");
    server.Close();
    EXPECT_NE(Ask({address}).body.find("connect"), std::string::npos);
}

TEST_F(HttpTest, AsksManyAtOnceAndForgetsWhatNobodyWaitsFor) {
    CancellationSource cancel;
    // This request stays open while twenty others are answered, which shows that an unanswered one
    // does not hold up the rest.
    const auto silent = HttpGet({server.Address("/silent")}, cancel.Token());
    std::vector<Task<HttpAnswer>> others;
    for (int count = 0; count < 20; ++count) others.push_back(HttpGet({server.Address("/news")}));
    EXPECT_TRUE(RunUntil(loop, [&] { return std::ranges::all_of(others, &Task<HttpAnswer>::IsDone); }));
    for (const auto& other : others) EXPECT_EQ(other.GetResult().status, 200);
    EXPECT_FALSE(silent.IsDone());
    // No loop step follows, so cancelling by itself has to end the task.
    cancel.Cancel();
    EXPECT_THROW(silent.GetResult(), Cancelled);
}

/// Speaks TLS with a certificate that nobody has signed. What the client then says.
std::string GreetWithOwnCertificate(int listener) {
    EVP_PKEY* key = EVP_RSA_gen(2048);
    X509* certificate = X509_new();
    X509_gmtime_adj(X509_getm_notBefore(certificate), 0);
    X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
    X509_set_pubkey(certificate, key);
    auto* name = X509_get_subject_name(certificate);
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("127.0.0.1"), -1, -1, 0);
    // Issuer and subject are the same and the key signs itself. The name and the hour of validity
    // fit, which leaves the missing authority as the ground for refusal.
    X509_set_issuer_name(certificate, name);
    X509_sign(certificate, key, EVP_sha256());
    SSL_CTX* context = SSL_CTX_new(TLS_server_method());
    SSL_CTX_use_certificate(context, certificate);
    SSL_CTX_use_PrivateKey(context, key);

    const int connection = accept(listener, nullptr, nullptr);
    SSL* session = SSL_new(context);
    SSL_set_fd(session, connection);
    std::string heard;
    if (SSL_accept(session) == 1) {
        char part[1024];
        const int size = SSL_read(session, part, sizeof part);
        // SSL_read gives zero or less on failure, which the cast would otherwise turn into a huge
        // length.
        heard.assign(part, static_cast<std::size_t>(std::max(size, 0)));
    }
    SSL_free(session);
    SSL_CTX_free(context);
    X509_free(certificate);
    EVP_PKEY_free(key);
    // SSL_set_fd leaves the socket to its caller, so SSL_free has not closed it.
    close(connection);
    return heard;
}

TEST_F(HttpTest, TrustsNoCertificateThatNobodyHasSigned) {
    LocalListener listener;
    std::string heard;
    std::thread impostor([&] { heard = GreetWithOwnCertificate(listener.socket); });
    EXPECT_NE(Ask({listener.Address("https", "/news")}).body.find("certificate"), std::string::npos);
    // Joined before heard is read, since the thread writes it. Empty means that the request was
    // not sent to the impostor.
    impostor.join();
    EXPECT_EQ(heard, "");
}

TEST(OpenLink, OpensOnlyPagesAndMails) {
    const LogCapture log;
    LinkCapture links;
    EXPECT_FALSE(OpenLink("file:///etc/passwd").GetResult());
    EXPECT_FALSE(OpenLink("xdg-open --help").GetResult());
    EXPECT_TRUE(OpenLink("https://larkspur.example/faq").GetResult());
    EXPECT_TRUE(OpenLink(MailLink("help@larkspur.example", "Stuck & lost? 100 %")).GetResult());
    // An unescaped & in the subject would begin another field of the mail link.
    EXPECT_EQ(links.opened, (std::vector<std::string>{"https://larkspur.example/faq", "mailto:help@larkspur.example?subject=Stuck%20%26%20lost%3F%20100%20%25"}));
}

TEST(OpenLink, SaysWhetherAnythingHereOpensIt) {
    const TemporaryDataFolder folder;
    const std::string path = getenv("PATH");
    setenv("PATH", (folder.path.string() + ":/bin").c_str(), 1);
    const LogCapture log;
    MainLoop loop;
    const auto opens = [&](const char* opener) {
        if (*opener != 0) {
            // The stream is a temporary and closes at the end of this statement, so the script is
            // complete before it is run.
            std::ofstream(folder.path / "xdg-open") << "#!/bin/sh\n" << opener;
            std::filesystem::permissions(folder.path / "xdg-open", std::filesystem::perms::owner_all);
        }
        const auto opening = OpenLink("https://larkspur.example/?a=1&b=$HOME;c d");
        return RunUntil(loop, [&] { return opening.IsDone(); }) && opening.GetResult();
    };
    EXPECT_FALSE(opens(""));        // a device without any such program
    EXPECT_FALSE(opens("exit 3"));  // none for mails
    // Writes the number of arguments and the first one beside the script. A count of 1 shows that
    // no shell has split the address at its space, & or ;.
    EXPECT_TRUE(opens("echo \"$# $1\" > \"${0%/*}/heard\""));
    std::string heard;
    std::getline(std::ifstream(folder.path / "heard"), heard);
    EXPECT_EQ(heard, "1 https://larkspur.example/?a=1&b=$HOME;c d");
    setenv("PATH", path.c_str(), 1);
}

}  // namespace
}  // namespace Larkspur::Engine
