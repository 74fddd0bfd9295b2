#pragma once

// The layout kit: what a screen is made of, so that it names no places, sizes or colours of its own.
//
//     body().footer({.notes = {getLang("mail_count", count)}, .buttons = {redKey("clear", getLang("mail_clear"),
//     clear)}}); _list = put<ListOf<MailRow, Mail>>(body(), {.empty = getLang("mail_none")});
//
//     Column& column = popup({.title = getLang("mail_title")}).column();
//     put<Text>(column, {.text = verbatim(mail.text), .wrap = true, .width = column.width()});
//     put<ButtonRow>(column, {.buttons = {blueKey("reply", getLang("mail_reply"), reply)}});

#include "ovri/module/common/layout/Body.h"
#include "ovri/module/common/layout/ButtonRow.h"
#include "ovri/module/common/layout/Column.h"
#include "ovri/module/common/layout/Fact.h"
#include "ovri/module/common/layout/Footer.h"
#include "ovri/module/common/layout/GridOf.h"
#include "ovri/module/common/layout/ListRow.h"
#include "ovri/module/common/layout/Price.h"
#include "ovri/module/common/layout/RankTable.h"
#include "ovri/module/common/layout/Section.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/common/layout/keys.h"
#include "ovri/module/language.h"
#include "widgets/ListOf.h"
