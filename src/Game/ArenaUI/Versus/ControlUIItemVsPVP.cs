using Tavro.Stat;

namespace Tavro.ArenaUI;

/// <summary>One side of the opponent screen.</summary>
/// <param name="name">With the level behind it.</param>
/// <param name="elo">Of all time.</param>
public sealed record DataVsPVP(string name, DataPlayerInGamePlay data, int elo, float winRating, int battleCount);

/// <summary>A fighter's banner and figure. Its strength comes from its battle record alone, so both sides are measured alike.</summary>
public sealed class ControlUIItemVsPVP : Component
{
    const int SkillCode = 100, FirstCodeBeyondTree = 2000;

    public HeroStand characterParent = null!;
    public Label? lbName, lbLevel;
    public Label lbElo = null!, lbWinRating = null!, lbTotalBattle = null!, lbAtk = null!, lbDef = null!, lbHp = null!;

    public void UpdateUIInfo(DataVsPVP data)
    {
        UpdateInfoBattle(data.name, data.data.l + 1, data.elo, data.battleCount, data.winRating);
        UpdateInfoStats(data.data);
        UpdateSkinPlayer(data.data);
    }

    public void UpdateInfoBattle(string name, int level, int elo, int total, float winRating)
    {
        lbName?.Text = name;
        lbLevel?.Text = UtilityGame.Text("label_and_value", Localize.GetLocalizedString("level"), level);
        (lbElo.Text, lbTotalBattle.Text, lbWinRating.Text) = ($": {elo}", $": {total}", ": " + BattleTexts.Wins(winRating, total));
    }

    /// <summary>Of the skills, only the passive ones count.</summary>
    public void UpdateInfoStats(DataPlayerInGamePlay data)
    {
        var hero = new DataPlayer { Level = data.l, itemWeapon = { level = data.w }, itemArmor = { level = data.a }, itemRing = { level = data.r } };
        foreach (var pair in data.sl.Chunk(2))
            if (pair is [< FirstCodeBeyondTree and var code, var level])
                hero.skillData.Add(new SkillDataPlayer(code / SkillCode, level, 0, true, false));
        var stats = GameManager.GetHeroStat(data.h, hero, data.al)!;
        (lbAtk.Text, lbDef.Text, lbHp.Text) = ($"{stats[StatType.PhysicalDamage]}", $"{stats[StatType.PhysicalDefense]}", $"{stats[StatType.Health]}");
    }

    public void UpdateSkinPlayer(DataPlayerInGamePlay data) => characterParent.Show(data);
}
