namespace Tavro.Shop;

/// <summary>Where the player stands in the chain of packs that each bring a hero.</summary>
public sealed class UserAdvancePackData
{
    /// <summary>The place in the table of the pack on offer, -1 for none.</summary>
    public int indexPackCurrent = -1;

    public TimeInGame? dayShow;
    public bool isAutoShow = true;

    /// <summary>The heroes whose packs went by unbought.</summary>
    public List<int> heroSkip = [];

    /// <summary>The stage, map × 15 + stage, that the offer waited for.</summary>
    public int stageSet = -1;

    public UserAdvancePackData() { }

    public UserAdvancePackData(ShortUserAdvancePackData form)
    {
        indexPackCurrent = form.ic;
        dayShow = ShortTimeInGame.Full(form.ds);
        isAutoShow = form.ias;
        heroSkip = form.hs;
        stageSet = form.ss;
    }
}

/// <summary><see cref="UserAdvancePackData"/> in the cloud backup.</summary>
public sealed class ShortUserAdvancePackData
{
    public int ic;
    public ShortTimeInGame? ds;
    public bool ias;
    public List<int> hs = [];
    public int ss;

    public ShortUserAdvancePackData() { }

    public ShortUserAdvancePackData(UserAdvancePackData data)
    {
        ic = data.indexPackCurrent;
        ds = new ShortTimeInGame(data.dayShow);
        ias = data.isAutoShow;
        hs = data.heroSkip;
        ss = data.stageSet;
    }
}
