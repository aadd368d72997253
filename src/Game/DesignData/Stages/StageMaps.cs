namespace Tavro.DesignData;

/// <summary>The stages of the campaign, of the raids and of the very first battle, as they were designed.</summary>
public sealed partial class StageMaps
{
    public List<MapTotalLevel> listAllMap = [];
    public List<RaidTotalLevel> listRaidMap = [];

    /// <summary>One for each map that the first battle may be fought on.</summary>
    public List<MapLevel> mapTryHeroTutorials = [];
}

/// <summary>Fighters made ready for the first battle and for trying a hero before buying it.</summary>
public sealed class TrialHeroes
{
    /// <summary>For the heroes from the third on.</summary>
    public DataPlayerObj[] listDataTryingHero = [];
    public List<DataPlayerObj> dataTryingHeroTutorial = [];
    public DataPlayerObj dataEnemyObject = new();
}
