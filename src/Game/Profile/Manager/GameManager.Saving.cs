namespace Tavro.Profile;

/// <summary>
/// Saving. One request is one transaction, and so is everything that is asked for within <see cref="Together"/>:
/// whenever the program ends, the stored records fit each other.
/// </summary>
public sealed partial class GameManager
{
    readonly HashSet<DataCreatePlayerInfo> unsavedHeroes = [];
    bool isProfileUnsaved;
    bool isAccountUnsaved;
    int changesGoingOn;

    /// <summary>The profile with the live currencies and items, and the account.</summary>
    public void SaveDataPlayerCreated()
    {
        isProfileUnsaved = true;
        SaveDataAccount();
    }

    public void SaveDataAccount()
    {
        isAccountUnsaved = true;
        Write();
    }

    /// <summary>The selected hero's record.</summary>
    public void SaveDataPlayer()
    {
        if (selected is not null) Save(selected);
    }

    public void SaveDataToLocal() => InOneSave(() =>
    {
        SaveDataPlayer();
        SaveDataPlayerCreated();
    });

    public void SaveDataToLocalAllSlot() => InOneSave(() =>
    {
        dataPlayerCreated.listPlayerCreated.ForEach(Save);
        SaveDataPlayerCreated();
    });

    /// <summary>
    /// Makes several changes one: what they ask to save is written after the last, at once. If they throw, the records
    /// and the preferences are again as they were before, and nothing of it is saved.
    /// </summary>
    public void Together(Action changes) => InOneSave(() =>
    {
        var records = new Snapshot([dataPlayerCreated, dataAccount, .. dataPlayerCreated.listPlayerCreated.Select(static hero => hero.dataPlayer)]);
        var before = (selected, isProfileUnsaved, isAccountUnsaved, heroes: unsavedHeroes.ToArray());
        try
        {
            Preferences.Together(changes);
        }
        catch
        {
            records.PutBack();
            Select(before.selected);
            (isProfileUnsaved, isAccountUnsaved) = (before.isProfileUnsaved, before.isAccountUnsaved);
            unsavedHeroes.IntersectWith(before.heroes);
            ResourcesUtil.TellAllCurrencies();
            throw;
        }
    });

    /// <summary>One save, and nothing is taken back: for changes too frequent to remember the records for, or of which half is better than none.</summary>
    internal void InOneSave(Action changes)
    {
        changesGoingOn++;
        try
        {
            changes();
        }
        finally
        {
            changesGoingOn--;
            Write();
        }
    }

    /// <summary>For what may happen many times in one frame of a battle: all of it is written once, when the frame ends.</summary>
    internal void SavedWithThisFrame(Action changes)
    {
        changesGoingOn++;
        try
        {
            changes();
        }
        finally
        {
            changesGoingOn--;
        }
    }

    void Save(DataCreatePlayerInfo hero)
    {
        unsavedHeroes.Add(hero);
        Write();
    }

    void Write()
    {
        if (changesGoingOn > 0 || !isLoaded) return;
        if (!isProfileUnsaved && !isAccountUnsaved && unsavedHeroes.Count == 0) return;
        if (isProfileUnsaved)
        {
            ResourcesUtil.Instance.SavePlayerCreatePlayer();
            RecordStore.SaveUserData(dataPlayerCreated);
        }
        if (isAccountUnsaved) RecordStore.SaveDataAccount(dataAccount);
        foreach (var hero in unsavedHeroes)
            if (hero.dataPlayer is { } record && dataPlayerCreated.listPlayerCreated.Contains(hero))
                RecordStore.SaveSlotData(hero.indexCreate, record);
        isProfileUnsaved = isAccountUnsaved = false;
        unsavedHeroes.Clear();
        Preferences.Save();
    }
}
