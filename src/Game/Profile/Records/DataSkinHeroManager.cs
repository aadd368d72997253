namespace Tavro.Profile;

/// <summary>The costumes owned for every hero; two heroes of one kind share them.</summary>
public sealed class DataSkinHeroManager
{
    public List<DataSkinHero> dataSkinHero = [];

    /// <summary>The hero's costumes, with a new, empty list for a hero who has none yet.</summary>
    public DataSkinHero GetDataSkinHero(int heroId)
    {
        foreach (var hero in dataSkinHero)
            if (hero.heroId == heroId)
                return hero;
        var added = new DataSkinHero(heroId);
        dataSkinHero.Add(added);
        return added;
    }
}

public sealed class DataSkinHero
{
    public int heroId;
    public List<int> ownedSkinsId = [];

    public DataSkinHero() { }

    public DataSkinHero(int heroId) => this.heroId = heroId;

    public void AddSkin(int skinId)
    {
        if (!ownedSkinsId.Contains(skinId)) ownedSkinsId.Add(skinId);
    }
}
