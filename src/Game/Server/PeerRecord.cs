namespace Tavro.Server;

/// <summary>Fighters that come from other players, made fit for this game's tables.</summary>
public static class PeerRecord
{
    const int SkillCode = 100;

    /// <summary>Null for one that is damaged.</summary>
    public static DataPlayerInGamePlay? Read(string packed) => DataPlayerInGamePlay.Unpack(packed) is { } record ? Tame(record) : null;

    /// <summary>Brings its numbers into their ranges, and takes away what this game does not know, or no hero can have twice or at this level.</summary>
    public static DataPlayerInGamePlay Tame(DataPlayerInGamePlay record)
    {
        record.Clamp();
        var design = ObjectDataManager.Instance;
        var nodes = design.GetSkillsConnection(record.h).listSkills.Count;
        record.sl = [.. record.sl.Chunk(2).Where(pair => pair[0] >= 0 && pair[0] / SkillCode < nodes)
            .DistinctBy(static pair => pair[0] / SkillCode)
            .SelectMany(pair => HighestLevel(pair[0] / SkillCode) is > 0 and var highest ? new[] { pair[0], Math.Min(pair[1], highest) } : [])];
        HashSet<int> worn = [];
        record.al = [.. record.al.Chunk(2)
            .SelectMany(pair => design.accessoriesData.AccessoriesDataDict.ContainsKey(pair[0]) && worn.Add(pair[0]) ? pair : [-1, -1])];
        if (record.sn != SkinPlayer.GodSkinInRecord && !design.GetListSkinData(record.h).Exists(skin => skin.Id == record.sn)) record.sn = -1;
        return record;

        int HighestLevel(int node) => design.GetSkill<Skill>(record.h, node)!.HighestAt(LevelBase.Displayed(record.l));
    }
}
