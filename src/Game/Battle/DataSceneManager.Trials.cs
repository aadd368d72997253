namespace Tavro.Battle;

/// <summary>Battles with a hero that the player does not own: the very first one, and trials before buying.</summary>
public sealed partial class DataSceneManager
{
    /// <summary>The first two heroes are everybody's, so they have no preset of their own and leave the last one.</summary>
    const int FirstOnTrial = 2;

    TrialHeroes trials = new();

    public int heroId = -1;
    public DataPlayerObj? dataPlayerObject;

    /// <summary>The trial is the very first battle.</summary>
    public bool isTutorialTryHero;

    // What the hero selection finds out when it opens again.
    public bool finishTryHero;
    public bool buyTryHero;
    public bool finishTutorialTryHero;

    /// <summary>Where the first battle is fought: on the map that the remote switch names.</summary>
    public int TutorialMap => Math.Max(0, Math.Min(GameManager.Instance.remoteConfigvalue?.IndexMapTutorials ?? 0, trials.dataTryingHeroTutorial.Count - 1));

    /// <summary>The player has left their own hero to look at another one, and goes straight back to them.</summary>
    public bool isVisiting;

    /// <summary>
    /// What the player has won and hardly seen, since a new hero has called him away from the result. The main menu tells him, and who won it if that is
    /// another one by then.
    /// </summary>
    public (PendingPay Pay, DataPlayer Winner)? unread;

    /// <summary>Lets the hero selection open on this hero's page, as after a trial.</summary>
    public void LeadToHero(int heroId) => (this.heroId, finishTryHero, isVisiting) = (heroId, true, true);

    public void SaveDataHeroTrying(int heroId)
    {
        SaveStage(TypeLevelMap.Normal, 0, 8);
        this.heroId = heroId;
        var place = heroId - FirstOnTrial;
        dataPlayerObject = trials.listDataTryingHero.ElementAtOrDefault(place) ?? dataPlayerObject ?? trials.dataTryingHeroTutorial.FirstOrDefault();
    }

    public void SaveDataHeroTryingTutorial()
    {
        SaveStage(TypeLevelMap.Normal, 1, stageId);
        var heroes = trials.dataTryingHeroTutorial;
        if (heroes.Count == 0) return;
        dataPlayerObject = heroes[TutorialMap];
        heroId = dataPlayerObject.heroId;
    }

    /// <summary>Makes both fighters of a trial; any other battle has them already.</summary>
    public void SetDataPlayer()
    {
        if (!GameManager.Instance.isTryingHero || dataPlayerObject is null) return;
        dataPlayer = Fighter(dataPlayerObject, heroId >= 0 ? heroId : dataPlayerObject.heroId);
        dataEnemy = Fighter(trials.dataEnemyObject, trials.dataEnemyObject.heroId);
    }

    static DataPlayerInGamePlay Fighter(DataPlayerObj hero, int heroId) => new()
    {
        h = heroId,
        l = hero.heroLevel,
        w = hero.weaponLevel,
        a = hero.armorLevel,
        r = hero.ringLevel,
        v = hero.amuletLevel,
        sn = hero.skinId,
        sl = hero.listSkills,
        al = hero.listAccessories,
    };
}
