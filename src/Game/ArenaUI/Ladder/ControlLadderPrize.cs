/*
 * Lists what each rank pays, with the hero's own rank highlighted and scrolled to, and shows that
 * rank by itself in LadderStanding. Both components read the rank from the ControlUILadder above
 * them whenever they are enabled, so they must sit below one.
 */
namespace Tavro.ArenaUI;

/// <summary>What each rank pays when the season is over, the highest first.</summary>
public sealed class ControlLadderPrize : Component
{
    public KavrelWrapContentInfo wrapInfo = null!;
    public Colour colorTextFocus, colorTextUnFocus;

    readonly KavrelWrap<LadderPrizeRow> wrapContent = new();
    bool hasStarted;

    protected override void OnEnabled()
    {
        // Does nothing until OnStart has run, which does the first filling itself; later openings
        // refill the list here because the rank may have changed.
        if (hasStarted) FillData();
    }

    protected override void OnStart()
    {
        hasStarted = true;
        FillData();
    }

    public void FillData()
    {
        var currentRank = GetInParents<ControlUILadder>()!.MyRank;
        wrapContent.Show(wrapInfo, [.. Enumerable.Reverse(LadderRanks.All)],
            (row, tier) => row.FillData(tier, tier.id == currentRank, tier.id == currentRank ? colorTextFocus : colorTextUnFocus));
        // The list is reversed, so the index is too: of 10 ranks, rank 7 stands at 10 - 1 - 7 = 2.
        // This needs ids that run from 0 in the order of LadderRanks.All.
        wrapContent.GoToIndex(LadderRanks.All.Count - 1 - currentRank);
    }
}

/// <summary>A rank and its prize.</summary>
public sealed class LadderPrizeRow : Component
{
    public SceneObject focusObj = null!, unFocusObj = null!;
    public Label prizeRank = null!, prizeValue = null!;
    public Sprite emblem = null!;

    public void FillData(LadderRank tier, bool focused, Colour colour)
    {
        (emblem.Image, prizeRank.Text, prizeValue.Text) =
            (LadderRanks.Emblem(tier.id), tier.NameLocalize, $"+{tier.rankReward}{UtilityGame.LadderPointSymbol}");
        prizeRank.Ink = prizeValue.Ink = colour;
        (focusObj.Active, unFocusObj.Active) = (focused, !focused);
    }
}

/// <summary>The hero's own rank, large, beside the boards and the prizes.</summary>
public sealed class LadderStanding : Component
{
    public Label rank = null!;
    public Sprite emblem = null!;

    protected override void OnEnabled() => LadderRanks.Show(GetInParents<ControlUILadder>()!.MyRank, rank, emblem);
}
