using System.Text.RegularExpressions;
using Microsoft.Data.Sqlite;

namespace Tavro.GameServer;

/// <summary>The players' heroes, each under a name of its own, as others meet them in arena and ladder.</summary>
sealed partial class StoredHeroes
{
    /// <summary>The columns from which <see cref="ReadFighter"/> reads, the first of a row.</summary>
    public const string FighterColumns = "heroes.id, heroes.name, heroes.power, heroes.record";

    /// <summary>A trigger's head. A deleted hero's id goes to the next one in its slot: one of another class, or of a lower level and another name.</summary>
    public const string WhenReplaced = """
        after update of record on heroes when new.record ->> 'h' <> old.record ->> 'h' or new.level < old.level and new.name <> old.name
        """;

    // 'power' stays 0 until the hero takes part in the ladder, 'rating' null until it does in the arena.
    const string Tables = """
        create table if not exists heroes (
            id text primary key, account text not null, name text not null unique collate nocase, level integer not null, league integer not null,
            power integer not null default 0, rating integer, fights integer not null default 0, share real not null default .5, record text not null);
        create index if not exists heroes_by_rating on heroes (league, rating);
        create index if not exists heroes_by_power on heroes (power)
        """;

    const string KeepFighter = """
        insert into heroes (id, account, name, level, league, record) values (?1, ?2, ?3, ?4, ?5, ?6)
        on conflict (id) do update set name = ?3, level = ?4, league = ?5, record = ?6
        """;

    readonly ServerData data;

    public StoredHeroes(ServerData data)
    {
        this.data = data;
        data.Run(Tables);
    }

    /// <summary>Heroes of one league are at most a fifth apart in their levels.</summary>
    public static int LeagueOf(int level) => (int)Math.Log(level + 1, 1.2);

    public static DataPlayerInGamePlay ReadFighter(SqliteDataReader row)
    {
        var fighter = Json.Read<DataPlayerInGamePlay>(row.GetString(3))!;
        (fighter.id, fighter.n, fighter.po) = (row.GetString(0), row.GetString(1), row.GetInt32(2));
        return fighter;
    }

    /// <summary>Ends the request unless the name is fit, and nobody's but this hero's. One that reads like an id would turn a ban by name aside.</summary>
    public void CheckName(string name, string id)
    {
        if (!FitName().IsMatch(name) || Regulars.Have(name) || AccountId.OwnerOf(name) is not null
            || data.Rows("select 1 from heroes where name = ?1 and id <> ?2", static _ => true, name, id) is [_])
            throw new Refusal(ErrorCode.Change_Name);
    }

    /// <summary>The owner has to be checked before.</summary>
    public void Keep(string id, string name, DataPlayerInGamePlay fighter)
    {
        CheckName(name, id);
        fighter.Clamp();
        (fighter.id, fighter.n) = ("", "");
        data.Run(KeepFighter, id, AccountId.OwnerOf(id)!, name, fighter.l, LeagueOf(fighter.l), Json.Write(fighter));
    }

    [GeneratedRegex(@"\A(?! )[a-zA-Z0-9. _()'?\[\]-]{4,15}(?<! )\z")]
    private static partial Regex FitName();
}
