#pragma once

namespace ovri {

/// How long a lesson waits for what it needs before it goes on without. Nothing of it is used up while the connection
/// is lost, and little during a fight or a scene, which end by themselves, or while there is news to be read.
class LessonPatience {
public:
    explicit LessonPatience(double seconds) : _seconds(seconds) {}

    /// Another such time has passed in vain. True once that was too much.
    bool endsAfter(double seconds);
    void renew() { _spent = 0; }

private:
    double _seconds;
    double _spent = 0;  // of 1
};

}  // namespace ovri
