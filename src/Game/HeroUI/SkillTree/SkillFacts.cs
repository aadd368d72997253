using System.Text.RegularExpressions;

namespace Tavro.HeroUI;

/// <summary>A node's description: its words above, and below them what its way costs, and a row for each number that its next level has.</summary>
public sealed partial class SkillFacts : Component
{
    const float Gap = 11, MostHeight = 60, Edges = 4;

    public Label txtDesSkill = null!;
    public CellList rows = null!;

    /// <summary>Fills the hole between words and numbers that a high screen leaves.</summary>
    public Sprite compass = null!;

    public void Show(SkillPlayer node)
    {
        txtDesSkill.Text = node.SkillBase.Description + Source(node);
        var now = node.IsEquip ? SkillDescription.Lines(node.SkillBase, node.GetDataSkillCurrentLevel()!) : [];
        List<SkillLine> next = node.IsLock ? [] : SkillDescription.Lines(node.SkillBase, node.GetDataSkillNextLevel()!);
        var way = node.WayToHere;
        string[] first = way.Count == 0
            ? []
            : [UtilityGame.Format(Localize.GetLocalizedString("skill_way"), way.Count, UtilityGame.ConvertKMT(way.Sum(static before => before.GoldUpgrade)))];
        rows.Show([.. first, .. next.Select(line => Compare(now.Find(old => old.Text == line.Text), line))],
            static (Widget row, string words) => Write(row, words));
        Fit();
    }

    /// <summary>Where the damage of a skill with a button comes from: players paid for attack, and wondered.</summary>
    static string Source(SkillPlayer node) => node.SkillBase.Type != SkillType.Active || node.SkillBase.DataLevel.Count == 0 ? ""
        : $"\n[FFD59A]{Localize.GetLocalizedString(node.SkillBase.DataLevel[0].Attack > 0 ? "skill_grows_level" : "skill_grows_attack")}[-]";

    /// <summary>A long line takes two, rather than letters that nobody can read.</summary>
    static void Write(Widget row, string words)
    {
        var label = row.GetInChildren<Label>(true)!;
        label.Text = words;
        row.Size = row.Size with { Y = MostHeight };
        row.Size = row.Size with { Y = label.TextSize.Y + Edges };
    }

    /// <summary>The screen may take another shape while a node is chosen.</summary>
    protected override void OnFrame() => Fit();

    void Fit()
    {
        var height = Get<Widget>()!.Size.Y;
        var room = height - rows.Get<Widget>()!.Size.Y - Gap;
        txtDesSkill.Size = txtDesSkill.Size with { Y = room };
        var words = txtDesSkill.TextSize.Y;
        compass.Object.Active = room - words > compass.Size.Y;
        compass.Object.LocalPosition = compass.Object.LocalPosition with { Y = (height - room - words) / 2 };
    }

    /// <summary>A number that will change is shown with the one that it comes from.</summary>
    static string Compare(SkillLine? now, SkillLine next) => NumberWithUnit().Replace(next.Text, place =>
    {
        var (from, to) = (UtilityGame.Format(place.Value, (now ?? next).Numbers), UtilityGame.Format(place.Value, next.Numbers));
        return from == to ? $"[FFF6DE]{to}[-]" : $"[FFF6DE]{from}[-] [8DD070]→ {to}[-]";
    });

    [GeneratedRegex(@"\+?\{\d\}(\s?%)?")]
    private static partial Regex NumberWithUnit();
}
