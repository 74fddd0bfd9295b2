/*
 * Hands the row types of system mails and the scouting quiz to TABLE_KIND.
 */
#include "ovri/data/MailTables.h"

namespace ovri {

TABLE_KIND(YouJianCfg)
TABLE_KIND(FangWaiGuaCfg)

}  // namespace ovri
