#pragma once
// Courses as authors write them, one file each under assets/courses. docs/courses.md explains the form.
#include <memory>
#include <string>
#include <vector>

#include "Engine/Data/Reading.h"
#include "Shared/Course/MapData.h"

namespace Larkspur::Shared {

/// The names of all courses, in alphabetical order.
std::vector<std::string> CourseNames();

/// Reads assets/courses/NAME.json. Throws DataError when there is no such course or it has a mistake that would spoil the drive.
std::shared_ptr<MapData> LoadCourse(const std::string& name);

/// In authored records a course is its name.
void ReadValue(Engine::DataReader& reader, const Engine::Value& value, std::shared_ptr<MapData>& out);

/// Makes the course of its document; `file` names it in errors.
std::shared_ptr<MapData> CompileCourse(const Engine::Value& document, const std::string& id, const std::string& file);

}  // namespace Larkspur::Shared
