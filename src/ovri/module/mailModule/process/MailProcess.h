#pragma once

/// What the mail window's buttons do to the whole list of a tab. Each asks first.
namespace ovri::MailProcess {

void removeAll(int tab);
void readAll(int tab);

}  // namespace ovri::MailProcess
