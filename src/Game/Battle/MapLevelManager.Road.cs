namespace Tavro.Battle;

/// <summary>Where the selected hero goes on, who may be new to a campaign that others have won.</summary>
public sealed partial class MapLevelManager
{
    /// <summary>Below this share of the level that a stage tells most battles are lost.</summary>
    const float Enough = .8f;

    /// <summary>The first stage of Normal that is not won, or the last before it that is not far above the hero; once all are won, a harder one.</summary>
    public (TypeLevelMap Difficulty, int Map, int Stage) Road
    {
        get
        {
            var place = mapProcessing * UtilityGame.MAX_STAGE_IN_MAP + stageProcessing;
            while (place > 0 && IsFarAbove(TypeLevelMap.Normal, MapOf(place), StageOf(place))) place--;
            return (place == Places - 1 && IsWon(place) ? Harder() : null) ?? (TypeLevelMap.Normal, MapOf(place), StageOf(place));
        }
    }

    int Places => NumberMap * UtilityGame.MAX_STAGE_IN_MAP;

    static int MapOf(int place) => place / UtilityGame.MAX_STAGE_IN_MAP;

    static int StageOf(int place) => place % UtilityGame.MAX_STAGE_IN_MAP;

    /// <summary>The first that is not won and told for at least the hero's level, or what opens it.</summary>
    (TypeLevelMap Difficulty, int Map, int Stage)? Harder()
    {
        foreach (var difficulty in UtilityGame.listTypeMap.Skip(1))
            for (var place = 0; place < Places; place++)
            {
                var (map, stage, opened) = (MapOf(place), StageOf(place), difficulty);
                if (LevelFor(difficulty, map, stage) < GameManager.Instance.HeroLv.UILevel || GetMapStar(map, stage, difficulty) > 0) continue;
                while (!IsOpen(opened, map, stage)) opened--;
                return (opened, map, stage);
            }
        return null;
    }

    /// <summary>
    /// Whether it can be fought. Normal follows the stage before, any other difficulty three stars on the next easier one, where <see cref="IsUnlocked"/> is
    /// content with a win; a star of its own keeps it open.
    /// </summary>
    public bool IsOpen(TypeLevelMap difficulty, int map, int stage)
    {
        if (GetMapStar(map, stage, difficulty) > 0) return true;
        if (difficulty != TypeLevelMap.Normal) return IsMastered(difficulty - 1, map, stage);
        return stage > 0 ? IsCompletedStage(difficulty, map, stage - 1) : map == 0 || IsCompletedMap(difficulty, map - 1);
    }

    /// <summary>The hardest difficulty that is open for a stage and not far above the hero.</summary>
    public TypeLevelMap HardestToWin(int map, int stage) => UtilityGame.listTypeMap.LastOrDefault(
        difficulty => IsOpen(difficulty, map, stage) && !IsFarAbove(difficulty, map, stage), TypeLevelMap.Normal);

    /// <summary>The hero level that suits a stage, as players count it.</summary>
    public int LevelFor(TypeLevelMap difficulty, int mapId, int stageId) =>
        GetDataStageRaw(mapId, stageId).heroLevels.ElementAtOrDefault(GetTypeMapIndex(difficulty));

    /// <summary>The hero would hardly last there, whatever he wears.</summary>
    public bool IsFarAbove(TypeLevelMap difficulty, int mapId, int stageId) =>
        GameManager.Instance.HeroLv.UILevel + 1 < Enough * LevelFor(difficulty, mapId, stageId);
}
