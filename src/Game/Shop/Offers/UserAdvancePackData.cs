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

    static List<AdvancePackData> Packs => ObjectDataManager.Instance.advancePackageData;

    /// <summary>Takes the first pack whose hero is for sale, not owned and not passed over; false if there is none.</summary>
    public bool SetPackAvailable()
    {
        var profile = GameManager.Instance.dataPlayerCreated;
        indexPackCurrent = Packs.FindIndex(pack =>
            pack.hero is { id: var hero } && !profile.IsUnlockedHero(hero) && UtilityGame.IsUnlockStageUnlockHero(hero) && !heroSkip.Contains(hero));
        return indexPackCurrent >= 0;
    }

    /// <summary>Goes on after a pack was bought or has gone by: one pack a day, and those passed over again after a later stage.</summary>
    public void NextPack()
    {
        if (SetPackAvailable())
        {
            isAutoShow = true;
            if (!UtilityGame.haveTimeServer && dayShow is not { IsSet: true }) return;
            // Without the time it may still be that day; if not, the menu finds the next pack overdue and begins it.
            var today = (UtilityGame.haveTimeServer ? UtilityGame.TimeServerNow : dayShow!.DateTime).Date;
            dayShow = new TimeInGame(dayShow?.IsSameDay(today) == true ? today.AddDays(1) : today);
        }
        else if (heroSkip.Count > 0 && stageSet >= 0 && Packs is [{ stageConditions: var stages }, ..]
            && stages.Find(stage => stage > stageSet) is > 0 and var next)
        {
            stageSet = next;
            heroSkip.Clear();
        }
        else isAutoShow = false;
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
