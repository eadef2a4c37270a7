namespace Pawstead.Server;

/// <summary>
/// How the records are laid out. Each text leads from one version to the next and is never changed once it has been played with:
/// a new layout is a further text. What no record may hold is refused here, whoever asks for it.
/// </summary>
static class Schema
{
    public static readonly string[] Versions =
    [
        """
        CREATE TABLE accounts (
            id TEXT PRIMARY KEY CHECK (id <> ''),
            email TEXT NOT NULL DEFAULT '',
            signed_in TEXT NOT NULL DEFAULT '',
            address TEXT NOT NULL,
            extra_slots INTEGER NOT NULL DEFAULT 0 CHECK (extra_slots <= 7)
        ) WITHOUT ROWID;

        CREATE TABLE characters (
            id INTEGER PRIMARY KEY,
            -- "Err" at the head of a record would read as a failure.
            name TEXT NOT NULL UNIQUE CHECK (length(name) BETWEEN 2 AND 16 AND name NOT GLOB '*[^A-Za-z0-9]*' AND name <> 'Err'),
            account TEXT NOT NULL REFERENCES accounts ON UPDATE CASCADE ON DELETE CASCADE,
            species INTEGER NOT NULL CHECK (species BETWEEN 0 AND 2),
            gender INTEGER NOT NULL CHECK (gender BETWEEN 0 AND 1),
            region TEXT NOT NULL,
            created TEXT NOT NULL,
            last_joined TEXT NOT NULL DEFAULT '',
            last_attended TEXT NOT NULL DEFAULT '',

            eyes INTEGER, face1 INTEGER, face2 INTEGER, ears INTEGER, head_size INTEGER, belly_thin INTEGER, belly_fat INTEGER,
            back INTEGER, neck_thin INTEGER, tail INTEGER,
            legs_front_thin INTEGER, legs_back_thin INTEGER, legs_front_thick INTEGER, legs_back_thick INTEGER,
            fur INTEGER NOT NULL,
            effect INTEGER NOT NULL DEFAULT 0,
            dance INTEGER NOT NULL DEFAULT 0,
            name_colour TEXT NOT NULL DEFAULT '',
            chat_colour TEXT NOT NULL DEFAULT '0',
            fire_colour TEXT NOT NULL DEFAULT '',

            -- No hunger: the needs have never been stored.
            hunger INTEGER, thirst INTEGER, dung INTEGER, urine INTEGER, hp INTEGER, stress INTEGER,
            level INTEGER NOT NULL DEFAULT 1,
            exp INTEGER NOT NULL DEFAULT 0,
            honour INTEGER NOT NULL DEFAULT 0,
            kills INTEGER NOT NULL DEFAULT 0,
            damage INTEGER NOT NULL DEFAULT 0,
            defence INTEGER NOT NULL DEFAULT 0,
            health INTEGER NOT NULL DEFAULT 0,
            speed INTEGER NOT NULL DEFAULT 0,
            critical INTEGER NOT NULL DEFAULT 0,
            luck INTEGER NOT NULL DEFAULT 0,

            points INTEGER NOT NULL DEFAULT 0,
            event_points INTEGER NOT NULL DEFAULT 0,
            spent_points INTEGER NOT NULL DEFAULT 0,
            granted_points INTEGER NOT NULL DEFAULT 0,
            hunted_points INTEGER NOT NULL DEFAULT 0,
            guild_points INTEGER NOT NULL DEFAULT 0,
            boosted_until INTEGER NOT NULL DEFAULT 0,
            recommended INTEGER NOT NULL DEFAULT 0,
            reported INTEGER NOT NULL DEFAULT 0,

            partner TEXT REFERENCES characters (name) ON DELETE SET NULL,
            pregnancy INTEGER NOT NULL DEFAULT 0
        );
        CREATE INDEX characters_of_account ON characters (account);
        CREATE INDEX characters_by_partner ON characters (partner);
        CREATE INDEX characters_by_kills ON characters (kills);
        CREATE INDEX characters_by_species_and_kills ON characters (species, kills);

        -- From where each character is played.
        CREATE VIEW players AS SELECT name, address FROM characters JOIN accounts ON accounts.id = account;

        CREATE TABLE animal_kills (
            killer TEXT NOT NULL REFERENCES characters (name) ON DELETE CASCADE,
            animal TEXT NOT NULL,
            count INTEGER NOT NULL,
            PRIMARY KEY (killer, animal)
        ) WITHOUT ROWID;

        CREATE TABLE friends (
            id INTEGER PRIMARY KEY,
            owner TEXT NOT NULL REFERENCES characters (name) ON DELETE CASCADE,
            friend TEXT NOT NULL REFERENCES characters (name) ON DELETE CASCADE,
            UNIQUE (owner, friend)
        );
        CREATE INDEX friends_by_friend ON friends (friend);

        CREATE TABLE mails (
            id INTEGER PRIMARY KEY,
            recipient TEXT NOT NULL REFERENCES characters (name) ON DELETE CASCADE,
            sender TEXT NOT NULL,
            sent TEXT NOT NULL,
            content TEXT NOT NULL CHECK (length(content) <= 500),
            is_read INTEGER NOT NULL DEFAULT 0
        );
        CREATE INDEX mails_by_recipient ON mails (recipient);

        CREATE TABLE cubs (
            id INTEGER PRIMARY KEY,
            mother TEXT REFERENCES characters (name) ON DELETE SET NULL,
            father TEXT REFERENCES characters (name) ON DELETE SET NULL,
            colour INTEGER NOT NULL CHECK (colour BETWEEN 0 AND 3)
        );
        CREATE INDEX cubs_by_mother ON cubs (mother);
        CREATE INDEX cubs_by_father ON cubs (father);

        CREATE TABLE guilds (
            id INTEGER PRIMARY KEY,
            name TEXT NOT NULL UNIQUE CHECK (length(name) BETWEEN 2 AND 10 AND name NOT GLOB '*[^A-Za-z0-9]*' AND name <> 'Err'),
            species INTEGER NOT NULL CHECK (species BETWEEN 0 AND 2),
            region TEXT NOT NULL,
            master TEXT NOT NULL REFERENCES characters (name),
            is_open INTEGER NOT NULL,
            level INTEGER NOT NULL DEFAULT 1,
            exp INTEGER NOT NULL DEFAULT 0,
            introduction TEXT NOT NULL CHECK (length(introduction) <= 1000),
            notice TEXT NOT NULL DEFAULT '' CHECK (length(notice) <= 1000),
            has_hall INTEGER NOT NULL DEFAULT 1,
            mark INTEGER NOT NULL DEFAULT 0,
            -- A small JPEG as base64 text.
            mark_image TEXT NOT NULL DEFAULT '' CHECK (mark_image = '' OR mark_image GLOB '/9j/*')
        );
        CREATE INDEX guilds_by_master ON guilds (master);

        -- A seat or a place in a list keeps its number until it is free again: the game sends these numbers back.
        CREATE TABLE guild_members (
            guild TEXT NOT NULL REFERENCES guilds (name) ON DELETE CASCADE,
            seat INTEGER NOT NULL CHECK (seat BETWEEN 0 AND 29),
            member TEXT NOT NULL UNIQUE REFERENCES characters (name) ON DELETE CASCADE,
            joined TEXT NOT NULL,
            has_authority INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (guild, seat)
        ) WITHOUT ROWID;

        CREATE TABLE guild_applications (
            guild TEXT NOT NULL REFERENCES guilds (name) ON DELETE CASCADE,
            place INTEGER NOT NULL CHECK (place BETWEEN 0 AND 29),
            applicant TEXT NOT NULL REFERENCES characters (name) ON DELETE CASCADE,
            slot INTEGER NOT NULL CHECK (slot BETWEEN 0 AND 4),
            sent TEXT NOT NULL,
            PRIMARY KEY (guild, place),
            UNIQUE (applicant, slot),
            UNIQUE (guild, applicant)
        ) WITHOUT ROWID;

        CREATE TABLE news (
            least_version INTEGER NOT NULL,
            least_version_ios INTEGER NOT NULL,
            least_version_second_store INTEGER NOT NULL,
            event_page TEXT NOT NULL,
            event_code TEXT NOT NULL,
            event_start TEXT NOT NULL,
            event_end TEXT NOT NULL,
            exp_factor REAL NOT NULL
        );
        INSERT INTO news VALUES (0, 0, 0, '', '', '', '', 1);

        CREATE TABLE maps (map INTEGER PRIMARY KEY, players INTEGER NOT NULL CHECK (players BETWEEN 1 AND 255));
        INSERT INTO maps VALUES
            (0, 20), (1, 20), (2, 20), (3, 12), (4, 12), (5, 12), (6, 12), (7, 12), (8, 12), (9, 20), (10, 20),
            (11, 20), (12, 10), (13, 10), (14, 10), (15, 10), (16, 10), (17, 16), (18, 20), (19, 20), (20, 20), (21, 20);
        """,
        """
        UPDATE news SET event_page = '/Event/Event' WHERE event_page = '';
        """,
        """
        UPDATE guilds SET level = min(max(level, 1), 50), exp = max(exp, 0);

        ALTER TABLE characters ADD COLUMN proposed_to TEXT REFERENCES characters (name) ON DELETE SET NULL;
        ALTER TABLE characters ADD COLUMN proposed_at INTEGER NOT NULL DEFAULT 0;
        CREATE INDEX characters_by_proposal ON characters (proposed_to);

        CREATE TABLE boosters (
            buyer TEXT NOT NULL REFERENCES characters (name) ON DELETE CASCADE,
            purchase TEXT NOT NULL CHECK (length(purchase) BETWEEN 1 AND 40),
            PRIMARY KEY (buyer, purchase)
        ) WITHOUT ROWID;
        """,
        """
        -- Many players may share one address, at home or at school.
        ALTER TABLE accounts RENAME COLUMN address TO program;
        """,
        """
        -- Each purchase or gift has a number of its own, so that it counts once however often it is asked for.
        ALTER TABLE boosters RENAME TO deeds;
        ALTER TABLE deeds RENAME COLUMN buyer TO doer;
        ALTER TABLE deeds RENAME COLUMN purchase TO number;

        -- All guilds can be found from everywhere.
        UPDATE guilds SET region = 'us';

        -- A divorce ends the family. Those that ended before had kept their cubs.
        DELETE FROM cubs WHERE mother IS NOT NULL AND father IS NOT NULL
            AND father IS NOT (SELECT partner FROM characters WHERE name = mother);
        """,
        """
        -- Who has praised or reported whom, and on which day.
        CREATE TABLE judgements (
            judge TEXT NOT NULL REFERENCES accounts ON UPDATE CASCADE ON DELETE CASCADE,
            judged TEXT NOT NULL REFERENCES characters (name) ON DELETE CASCADE,
            verdict TEXT NOT NULL,
            day TEXT NOT NULL,
            PRIMARY KEY (judge, judged, verdict)
        ) WITHOUT ROWID;
        CREATE INDEX judgements_by_judged ON judgements (judged);
        """,
        """
        -- In the order of the ranking, or all wolves would be sorted anew each time.
        DROP INDEX characters_by_kills;
        DROP INDEX characters_by_species_and_kills;
        CREATE INDEX characters_by_rank ON characters (kills DESC, level DESC, id);
        CREATE INDEX characters_by_rank_in_species ON characters (species, kills DESC, level DESC, id);

        CREATE INDEX accounts_by_program ON accounts (program);
        """,
    ];
}
