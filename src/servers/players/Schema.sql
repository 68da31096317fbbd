-- All players' progress. Columns bear the names that the client reads; dates are local times.
pragma journal_mode = wal;
pragma wal_autocheckpoint = 16;     -- pages: one damaged byte in the log costs all that follows it there
pragma synchronous = normal;        -- a killed program loses nothing

create table if not exists counters (name text primary key, value integer not null);
insert or ignore into counters values ('isn', 1000);       -- serial numbers, shared by all that can be owned

create table if not exists accounts (
    usn integer primary key autoincrement,
    nick text not null default '' collate nocase,
    exp integer not null default 0,
    gold integer not null default 0,
    jewel integer not null default 0,
    cash integer not null default 0,
    friend_point integer not null default 0,
    elo_point integer not null default 1000,
    c_isn integer not null default 0,
    win_still integer not null default 0,
    pvp_win integer not null default 0,
    pvp_lose integer not null default 0,
    star_point_pvp integer not null default 0,
    up_pvp_level integer not null default 0,
    vip_level integer not null default 0,
    total_gold integer not null default 0,
    last_buy_gold text not null default '',
    total_jewel integer not null default 0,
    last_buy_jewel text not null default '',
    gacha_level integer not null default 1,
    gacha_exp integer not null default 0,
    current_stage_id integer not null default 0,
    tutorial_idx integer not null default 0,
    UnlockIndex integer not null default {FirstStep},
    ResourceIndex integer not null default 0,
    normal_gacha_coupon integer not null default 0,
    normal_gacha_coupon_date text not null default '',
    jewel_gacha_coupon integer not null default 0,
    jewel_gacha_coupon_date text not null default '',
    low_adv_gacha_coupon integer not null default 0,
    low_adv_gacha_coupon_date text not null default '',
    high_adv_gacha_coupon integer not null default 0,
    high_adv_gacha_coupon_date text not null default '',
    ad_weapon_coupon integer not null default 0,
    ad_weapon_coupon_date text not null default '',
    ad_gold_coupon integer not null default 0,
    ad_gold_coupon_date text not null default '',
    ad_jewel_coupon integer not null default 0,
    ad_jewel_coupon_date text not null default '',
    ad_boost_coupon integer not null default 0,
    ad_boost_coupon_date text not null default '',
    coupon_date text not null default '',
    clan_coin integer not null default 0,
    last_daily_check_date text not null default '',         -- the clan's attendance
    aid_give_cnt integer not null default 0,                -- rewards of aid_give_date
    aid_give_date text not null default '',
    reflesh_count integer not null default 0,               -- of the clan's shop on reflesh_date
    reflesh_date text not null default '',
    free_give_date text not null default '',
    special_count integer not null default 0,
    coop_count integer not null default 0,
    pve_count integer not null default 0,
    del_cnt integer not null default 0,
    courted_date text not null default '',                  -- when the computer's players last asked for his friendship
    alarm_f integer not null default 0,
    popup_count integer not null default 0,
    kakao_invite integer not null default 0,
    kakao_invite_reward integer not null default 0,
    season integer not null default 0,                      -- of elo_point
    season_reset text not null default 'N',
    attendance_event_no integer not null default 0,
    escape_date text not null default '',
    push_alarm integer not null default 0,
    kakao_profile_f text not null default 'N',
    kakao_messege_f text not null default 'N',
    reg_date text not null default '',
    last_login_date text not null default '',
    made text not null default 'N'                          -- by the computer, so that nobody is alone
);
-- Who has asked to be deleted, and when.
create table if not exists farewells (usn integer primary key references accounts, date text not null);

-- The accounts of other services, and the device itself, by which a player is known.
create table if not exists logins (kind text, id text, usn integer not null references accounts, primary key (kind, id)) without rowid;
-- Who has logged in; of the token only its hash is kept.
create table if not exists sessions (usn integer primary key references accounts, token text not null, tx_idx integer not null);
-- Answers that may not have arrived.
create table if not exists answers (connection text primary key, query text not null, answer text not null, date text not null) without rowid;

create table if not exists characters (
    isn integer primary key, usn integer not null references accounts, itemcode text not null, exp integer not null default 0, c_level integer not null default 1,
    helmet_level integer not null default 1, body_level integer not null default 1, glove_level integer not null default 1, pants_level integer not null default 1, boots_level integer not null default 1,
    helmet_isn integer not null default 0, body_isn integer not null default 0, glove_isn integer not null default 0, pants_isn integer not null default 0, boots_isn integer not null default 0,
    helmet_itemcode text not null default '', body_itemcode text not null default '', glove_itemcode text not null default '', pants_itemcode text not null default '', boots_itemcode text not null default '',
    enddate text not null default ''
);
-- All parts of a weapon, and of a soldier's armour, begin with level 1: so the shop counts their combat points, too.
create table if not exists weapons (
    isn integer primary key, usn integer not null references accounts, itemcode text not null, level integer not null default 1, exp integer not null default 0, gun_star integer not null default 1,
    a_level integer not null default 1, b_level integer not null default 1, c_level integer not null default 1, d_level integer not null default 1, e_level integer not null default 1,
    cartridge_isn_01 integer not null default 0, cartridge_isn_02 integer not null default 0, cartridge_isn_03 integer not null default 0,
    cartridge_isn_04 integer not null default 0, cartridge_isn_05 integer not null default 0, cartridge_isn_06 integer not null default 0,
    enddate text not null default '', keep_f text not null default 'N'      -- given to empty hands: there is always another, so nobody may sell it
);
create table if not exists items (
    isn integer primary key, usn integer not null references accounts, itemcode text not null, use_cnt integer not null default 0,
    startdate text not null, enddate text not null default '', daily_effect_date text not null default ''
);
create table if not exists cartridges (
    isn integer primary key, usn integer not null references accounts, itemcode text not null,
    cgrade integer not null, clevel integer not null, cexp integer not null default 0, cset_no integer not null, coption text not null default ''
);
create index if not exists characters_of on characters (usn);
create index if not exists weapons_of on weapons (usn);
create index if not exists items_of on items (usn, itemcode);
create index if not exists cartridges_of on cartridges (usn);

create table if not exists equipment (
    usn integer not null references accounts, slot_no integer not null, a_itemcode text not null, a_isn integer not null, b_itemcode text not null, b_isn integer not null,
    damage_p integer not null, defense_p integer not null, a_cartridge text not null, b_cartridge text not null, a_cartridge_isn integer not null, b_cartridge_isn integer not null,
    c_isn integer not null, helper_f text not null, primary key (usn, slot_no)
) without rowid;
create table if not exists skills (
    usn integer not null references accounts, playtype integer not null,
    skill_01 text not null, skill_isn_01 integer not null, skill_02 text not null, skill_isn_02 integer not null, skill_03 text not null, skill_isn_03 integer not null,
    primary key (usn, playtype)
) without rowid;

create table if not exists plays (      -- results by mode of play
    usn integer not null references accounts, game_type integer not null, win_count integer not null default 0, lose_count integer not null default 0, draw_count integer not null default 0,
    kill_count integer not null default 0, death_count integer not null default 0, assist integer not null default 0, headshot integer not null default 0,
    primary key (usn, game_type)
) without rowid;
create table if not exists matches (    -- begun, and paid for once; the result comes from the game server, if one has held the match
    gameplay_id integer primary key autoincrement, usn integer not null references accounts, play_type integer not null, begun text not null, saved text not null default 'N', paid text not null default 'N',
    outcome integer, kills integer, deaths integer, headshots integer, foes integer
);
create index if not exists matches_of on matches (usn);
create table if not exists stars (
    usn integer not null references accounts, game_type integer not null, clear_rate integer not null, last_play_datetime text not null, primary key (usn, game_type)
) without rowid;
create table if not exists acts (
    usn integer not null references accounts, play_type integer not null, date text not null, dayplaytime integer not null default 0, buyplaytime integer not null default 0, primary key (usn, play_type)
) without rowid;

create table if not exists purchases (  -- today's, and those of a limited period, which ends at between_date
    usn integer not null references accounts, itemid integer not null, day_buy_count integer not null, upt_datetime text not null, between_buy_count integer not null, between_date text not null,
    primary key (usn, itemid)
) without rowid;
create table if not exists history (
    usn integer not null references accounts, itemid integer not null, effect integer not null, logtype text not null, buy_count integer not null, primary key (usn, itemid, effect, logtype)
) without rowid;
create table if not exists mail (
    seq integer primary key autoincrement, usn integer not null references accounts, send_usn integer not null default 0, send_nick text not null default '', title text not null, message text not null default '',
    give_itemid integer not null, gm_f text not null default 'N', give_count integer not null, regdate text not null, enddate text not null
);
create index if not exists mail_of on mail (usn);

create table if not exists missions (
    usn integer not null references accounts, mission_no integer not null, clear_count integer not null default 0, end_f text not null default 'N', date text not null, primary key (usn, mission_no)
) without rowid;
create table if not exists event_missions (
    usn integer not null references accounts, event_idx integer not null, mission_idx integer not null, mission_value integer not null default 0, give_item_f text not null default 'N', mission_end_f text not null default 'N', date text not null,
    primary key (usn, event_idx, mission_idx)
) without rowid;
create table if not exists attendance ( -- the days of a calendar; event 0 is the daily one
    usn integer not null references accounts, event_no integer not null, day integer not null, date text not null, end_f text not null default 'N', primary key (usn, event_no, day)
) without rowid;
create table if not exists dispatches (
    usn integer not null references accounts, slot_no integer not null, mercenary_idx integer not null, char_isn integer not null, arms_isn integer not null, end_date text not null, primary key (usn, slot_no)
) without rowid;

create table if not exists friends (    -- a row for each side
    usn integer not null references accounts, f_usn integer not null references accounts, hire_datetime text not null default '', honor_give_datetime text not null default '', pay text not null default 'N', primary key (usn, f_usn)
) without rowid;
create table if not exists friend_requests (
    usn integer not null references accounts, f_usn integer not null references accounts, date text not null, primary key (usn, f_usn)
) without rowid;
-- What friends have done for each other in the last day: a friendship that ends and begins anew changes nothing of it.
create table if not exists favours (
    usn integer not null references accounts, f_usn integer not null references accounts, kind text not null, date text not null, primary key (usn, f_usn, kind)
) without rowid;
create index if not exists favours_for on favours (f_usn, kind);

create table if not exists clans (
    clanid integer primary key autoincrement, clan_name text not null unique collate nocase, clan_mark text not null, master integer not null references accounts,
    admin1 integer not null default 0, admin2 integer not null default 0, admin3 integer not null default 0,
    join_type integer not null default 1, join_limit integer not null default 0, clan_notice text not null default '', clan_description text not null default '', reg_date text not null
);
create table if not exists members (usn integer primary key references accounts, clanid integer not null references clans, join_date text not null);
create index if not exists members_of on members (clanid);
create table if not exists clan_requests (usn integer not null references accounts, clanid integer not null references clans, date text not null, primary key (usn, clanid)) without rowid;
-- Residents who have come to a player's clan, whatever became of them.
create table if not exists clan_callers (clanid integer not null references clans, usn integer not null references accounts, date text not null, primary key (clanid, usn)) without rowid;
create table if not exists clan_board (clanid integer not null references clans, nick text not null, mgrade integer not null, message text not null, regdate text not null);
create table if not exists clan_history (clanid integer not null references clans, nick text not null, i_type integer not null, regdate text not null);
create table if not exists clan_shop (
    usn integer not null references accounts, itemid integer not null, effect integer not null, price integer not null, buy_count integer not null default 0, buy_limit integer not null, primary key (usn, itemid, effect)
) without rowid;
-- Points that members earn for their clan, a row a day; sums over days make everything else.
create table if not exists aid (usn integer not null references accounts, clanid integer not null references clans, date text not null, points integer not null, primary key (usn, clanid, date)) without rowid;
create index if not exists aid_of on aid (clanid, date);

-- Who stood where when a season ended, until he has been told.
create table if not exists standings (usn integer primary key references accounts, place integer not null, tier integer not null);

-- Everybody's place by the points of ranked matches.
drop view if exists places;
create view places as select usn, row_number() over (order by elo_point desc, usn) place from accounts where nick <> '';
-- A clan as lists show it.
drop view if exists clan_rows;
create view clan_rows as
    select clanid, clan_name, clan_mark, join_type, join_limit, clan_notice, clan_description, reg_date,
        (select nick from accounts where usn = master) master_nick, (select nick from accounts where usn = admin1) admin_nick_01,
        (select nick from accounts where usn = admin2) admin_nick_02, (select nick from accounts where usn = admin3) admin_nick_03,
        (select count(*) from members where clanid = clans.clanid) join_members,
        (select coalesce(sum(points), 0) from aid where clanid = clans.clanid and date >= monday()) aid_point_weekly,
        (select coalesce(sum(points), 0) from aid where clanid = clans.clanid and date >= season()) aid_point_season
    from clans;
drop view if exists member_rows;
create view member_rows as
    select members.usn, members.clanid, nick, exp, join_date, last_login_date,
        case members.usn when master then 2 when admin1 then 3 when admin2 then 4 when admin3 then 5 else 0 end mgrade,
        (select coalesce(sum(points), 0) from aid where usn = members.usn and date = today()) aid_point_daily,
        (select coalesce(sum(points), 0) from aid where usn = members.usn and date >= monday()) aid_point_weekly,
        (select coalesce(sum(points), 0) from aid where usn = members.usn and date >= season()) aid_point_season
    from members join accounts using (usn) join clans using (clanid);

create table if not exists gun_missions (
    usn integer not null references accounts, related_index integer not null, mission_num integer not null, clear_count integer not null default 0, end_f text not null default 'N',
    primary key (usn, related_index, mission_num)
) without rowid;
-- Gifts that come once, or once a day.
create table if not exists claims (usn integer not null references accounts, name text not null, date text not null, primary key (usn, name)) without rowid;

-- A player as others see him.
drop view if exists player_rows;
create view player_rows as
    select usn, nick, exp, up_pvp_level, vip_level, last_login_date lastplaydate, level(exp) star_point_pvp, elo_point,
        c_isn isn, coalesce((select itemcode from characters where isn = c_isn), 'CZ00001') itemcode
    from accounts;

-- Friends, and those between whom a request waits.
drop view if exists acquaintances;
create view acquaintances as
    select usn, f_usn other from friends union all select usn, f_usn from friend_requests union all select f_usn, usn from friend_requests;

-- A player as the lobby and the game server know him. Asked for with every message: the place is counted, not sorted out.
create index if not exists ranked on accounts (elo_point) where nick <> '';
drop view if exists cards;
create view cards as
    select usn, nick, level(exp) level, exp, elo_point, coalesce(clanid, 0) clanid, coalesce(clan_name, '') clan_name, coalesce(clan_mark, '') clan_mark,
        usn in (coalesce(master, 0), coalesce(admin1, 0), coalesce(admin2, 0), coalesce(admin3, 0)) leads,
        iif(nick = '', 0, 1 + (select count(*) from accounts better where better.nick <> '' and better.elo_point > accounts.elo_point)
            + (select count(*) from accounts equal where equal.nick <> '' and equal.elo_point = accounts.elo_point and equal.usn < accounts.usn)) place
    from accounts left join members using (usn) left join clans using (clanid);
