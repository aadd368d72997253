namespace Tavro.Battle;

/// <summary>What suits the selected hero, who may be new to a campaign that others have won.</summary>
public sealed partial class MapLevelManager
{
    /// <summary>Below this share of the level that suits a stage most battles are lost.</summary>
    const float Enough = .8f;

    /// <summary>Above this share of it nothing there is a danger.</summary>
    const float TooMuch = 1.12f;

    /// <summary>So many levels above it, and above this share of it, he wins nearly everything, and soon wants to be tested.</summary>
    const int LevelsAhead = 4;

    const float Ahead = 1.05f;

    /// <summary>At this share of the level that suits a stage it is a challenge; with less it would be the next defeat.</summary>
    const float ForChallenge = .93f;

    /// <summary>Whoever has fallen does not call anything too easy before he has won so often again.</summary>
    const int WinsAfterFall = 4;

    /// <summary>Whoever wins so often in a row with at least this share of his health is ahead of his road, whatever his level.</summary>
    const int EasyWins = 4;

    const float HardlyHurt = .6f;

    /// <summary>Who falls nowhere for so long could use a challenge, too, however much he is hurt.</summary>
    const int WinsOfUnbeaten = 8;

    /// <summary>The first stages are gentle to everybody. Who comes so far beyond them unhurt need not wait for the first boss.</summary>
    const int EasyWinsOfExpert = 10;

    /// <summary>What is a challenge for him. Each further win of this kind asks for a greater one, up to the last.</summary>
    const float ForStrong = .86f, MoreForEachWin = .02f, ForStrongest = .7f;

    float Challenging => EasyWinsInRow is >= EasyWins and var wins
        ? Math.Max(ForStrongest, ForStrong - MoreForEachWin * (wins - EasyWins))
        : ForChallenge;

    /// <summary>Nobody is so many levels ahead of the first stages who has only followed their road.</summary>
    const int Outgrown = 6;

    /// <summary>So many levels and steps of gear more let a follower pass by where he has fallen. A defeat's experience is less.</summary>
    const int Fitter = 8;

    /// <summary>A hero whom the player does not know yet wins what is meant for this share of his level, if he can do no more than strike.</summary>
    const float Unskilled = .7f;

    /// <summary>And with all the skills that he could have.</summary>
    const float Skilled = .95f;

    /// <summary>Who has won a stage since the game began.</summary>
    readonly HashSet<DataPlayer> onTheirWay = [];

    /// <summary>Where each hero has fallen last since the game began, also if he got up again, how fit he was, and how often he has won since.</summary>
    readonly Dictionary<DataPlayer, (TypeLevelMap Difficulty, int Place, int Fitness, int Wins)> fallen = [];

    /// <summary>How often each hero has won in a row without being hurt much, since the game began.</summary>
    readonly Dictionary<DataPlayer, int> easyWins = [];

    /// <summary>And how often on his road without falling.</summary>
    readonly Dictionary<DataPlayer, int> winsInRow = [];

    /// <summary>The hero fights his own way.</summary>
    public bool IsOnHisWay => onTheirWay.Contains(GameManager.Instance.currentDataPlayer);

    /// <summary>He may first learn from stages that others have won.</summary>
    public void LeaveHisWay() => onTheirWay.Remove(GameManager.Instance.currentDataPlayer);

    /// <summary>His last wins were easy ones.</summary>
    public bool IsHardlyHurt => EasyWinsInRow >= EasyWins;

    int EasyWinsInRow => easyWins.GetValueOrDefault(GameManager.Instance.currentDataPlayer);

    public void FallAt(TypeLevelMap difficulty, int map, int stage)
    {
        var hero = GameManager.Instance.currentDataPlayer;
        fallen[hero] = (difficulty, map * UtilityGame.MAX_STAGE_IN_MAP + stage, Fitness(hero), 0);
        easyWins.Remove(hero);
        winsInRow.Remove(hero);
    }

    /// <summary>
    /// Before the win is recorded. Whoever fetches a material from far behind him is not hurt there either, which says nothing of his road.
    /// </summary>
    /// <param name="healthLeft">The share of his health.</param>
    public void WinWith(float healthLeft, TypeLevelMap difficulty, int map, int stage)
    {
        var hero = GameManager.Instance.currentDataPlayer;
        var isOnRoad = GetMapStar(map, stage, difficulty) == 0 || GameManager.Instance.HeroLv.UILevel < FarAhead(LevelFor(difficulty, map, stage));
        if (isOnRoad) winsInRow[hero] = winsInRow.GetValueOrDefault(hero) + 1;
        if (healthLeft < HardlyHurt) easyWins.Remove(hero);
        else if (isOnRoad) easyWins[hero] = easyWins.GetValueOrDefault(hero) + 1;
    }

    public void LeadOnFrom(int map, int stage)
    {
        var hero = GameManager.Instance.currentDataPlayer;
        onTheirWay.Add(hero);
        var behind = map * UtilityGame.MAX_STAGE_IN_MAP + stage + 1;
        // An experienced hero who fetches a material is none the less experienced.
        if (hero.reached != DataPlayer.Unnoted || behind > FurthestToWin) hero.reached = Math.Max(hero.reached, behind);
        if (fallen.TryGetValue(hero, out var last)) fallen[hero] = last with { Wins = last.Wins + 1 };
    }

    /// <summary>Skip tickets take a new hero many levels on without a battle, and the gear that he buys then takes him further.</summary>
    public static void WhenRoadMayChange(Component listener, Action show)
    {
        foreach (var change in new[] { EventID.LevelUp, EventID.ChangeGold, EventID.ChangeSoul, EventID.ChangeSkip, EventID.ChangeAccessoryEquipped })
            listener.RegisterListener(change, (_, _) => show());
    }

    /// <summary>
    /// Others have won his road for him. He may come by tickets, with a level but without the gear that is bought on the way, of which a step is worth two.
    /// </summary>
    public static bool IsFollower
    {
        get
        {
            var fitness = Fitness(GameManager.Instance.currentDataPlayer);
            return GameManager.Instance.dataPlayerCreated.listPlayerCreated.Exists(other => other.dataPlayer is { } hero && Fitness(hero) > fitness);
        }
    }

    /// <summary>The level of the stages that he would win. The others give him levels and gear, but he chooses his skills himself.</summary>
    static float MatchFor(DataPlayer hero)
    {
        var tree = SkillPlayer.ReadTree();
        var learnt = tree.Count(static node => node is { IsEquip: true, SkillIndex: > 0, SkillBase: SkillActive });
        var lacksOne = SkillPlayer.NextForBattles(tree) is { } next && next.HeroLevelNeeded <= LevelBase.Displayed(hero.Level);
        return hero.Level * float.Lerp(Unskilled, Skilled, lacksOne ? learnt / (learnt + 1f) : 1);
    }

    static int Fitness(DataPlayer hero) => hero.Level + 1 + HeroGrowth.LevelsPerStep * HeroGrowth.ReliableGear(hero);

    /// <summary>
    /// Where the hero goes on: the first stage that is not won yet, or the last before it where he would last. Once all are won, it is a harder one.
    /// </summary>
    public (TypeLevelMap Difficulty, int Map, int Stage) Road
    {
        get
        {
            var (hero, place) = (GameManager.Instance.currentDataPlayer, FurthestToWin);
            // The experience of a defeat may make a follower fit for the next stage by its numbers, but not for this one, and after his very first battle
            // he shall win before he tries it again.
            if (IsFollower && fallen.TryGetValue(hero, out var last) && last.Place >= hero.reached && Fitness(hero) < last.Fitness + Fitter
                && HasJustFallen(TypeLevelMap.Normal, MapOf(last.Place), StageOf(last.Place)))
                place = Math.Min(place, hero.reached == 0 ? Math.Max(0, last.Place - 1) : last.Place);
            var isLast = place == NumberMap * UtilityGame.MAX_STAGE_IN_MAP - 1;
            return (isLast && IsWon(place) ? Beyond() : null) ?? (TypeLevelMap.Normal, MapOf(place), StageOf(place));
        }
    }

    /// <summary>The place on Normal up to which he would last.</summary>
    int FurthestToWin
    {
        get
        {
            var (hero, place) = (GameManager.Instance.currentDataPlayer, mapProcessing * UtilityGame.MAX_STAGE_IN_MAP + stageProcessing);
            var (least, isFollower) = (Math.Max(0, hero.reached), IsFollower);
            var match = isFollower ? MatchFor(hero) : 0;
            while (place > least && WouldFall(MapOf(place), StageOf(place))) place--;
            return place;

            bool WouldFall(int map, int stage) => IsFarAbove(TypeLevelMap.Normal, map, stage) || isFollower && (!SuitsLevel(TypeLevelMap.Normal, map, stage)
                || hero.reached == 0 && stage == UtilityGame.MAX_STAGE_ID
                || hero.reached != DataPlayer.Unnoted && match < LevelFor(TypeLevelMap.Normal, map, stage));
        }
    }

    static int MapOf(int place) => place / UtilityGame.MAX_STAGE_IN_MAP;

    static int StageOf(int place) => place % UtilityGame.MAX_STAGE_IN_MAP;

    /// <summary>The first harder stage that is not won, and neither far too easy by now nor far above the hero. If none is open, what opens one.</summary>
    (TypeLevelMap Difficulty, int Map, int Stage)? Beyond()
    {
        var level = GameManager.Instance.HeroLv.UILevel;
        (TypeLevelMap, int, int)? closed = null;
        foreach (var difficulty in UtilityGame.listTypeMap.Skip(1))
            for (var map = 0; map < NumberMap; map++)
                for (var stage = 0; stage <= UtilityGame.MAX_STAGE_ID; stage++)
                {
                    var isTooEasy = level >= TooMuch * LevelFor(difficulty, map, stage);
                    if (isTooEasy || IsFarAbove(difficulty, map, stage) || GetMapStar(map, stage, difficulty) > 0) continue;
                    var opens = difficulty;
                    while (opens > TypeLevelMap.Normal && !IsMastered(opens - 1, map, stage)) opens--;
                    if (opens == difficulty) return (difficulty, map, stage);
                    closed ??= (opens, map, stage);
                }
        return closed;
    }

    /// <summary>Normal follows the stage before, any other difficulty three stars on the next easier one; a star of its own keeps it open.</summary>
    public bool IsOpen(TypeLevelMap difficulty, int map, int stage)
    {
        if (GetMapStar(map, stage, difficulty) > 0) return true;
        if (difficulty != TypeLevelMap.Normal) return IsMastered(difficulty - 1, map, stage);
        return stage > 0 ? IsCompletedStage(difficulty, map, stage - 1) : map == 0 || IsCompletedMap(difficulty, map - 1);
    }

    /// <summary>The hardest difficulty that is open for a stage, unless it is far above the hero and he has not won on it just now.</summary>
    public TypeLevelMap HardestToWin(int map, int stage, TypeLevelMap wonOn = TypeLevelMap.None) => UtilityGame.listTypeMap.LastOrDefault(
        difficulty => IsOpen(difficulty, map, stage) && (difficulty == wonOn || !IsFarAbove(difficulty, map, stage)), TypeLevelMap.Normal);

    /// <summary>The hero level that suits a stage, as players count it.</summary>
    public int LevelFor(TypeLevelMap difficulty, int mapId, int stageId) =>
        GetDataStageRaw(mapId, stageId).heroLevels.ElementAtOrDefault(GetTypeMapIndex(difficulty));

    /// <summary>However good his gear is, a stage that asks for more levels than he has does not suit him.</summary>
    public bool SuitsLevel(TypeLevelMap difficulty, int mapId, int stageId) => GameManager.Instance.HeroLv.UILevel >= LevelFor(difficulty, mapId, stageId);

    /// <summary>The hero would hardly last there. Nobody is warned of what he is challenged to.</summary>
    public bool IsFarAbove(TypeLevelMap difficulty, int mapId, int stageId) =>
        (difficulty == TypeLevelMap.Normal ? GameManager.Instance.HeroLv.UILevel : Standing) + 1
            < Math.Min(Enough, Challenging) * LevelFor(difficulty, mapId, stageId);

    /// <summary>The level of a usual hero who would be as strong. A follower wears what others have paid for, and has not learnt as much.</summary>
    static int Standing => GameManager.Instance.HeroLv.UILevel + (IsFollower ? 0 : HeroGrowth.LevelsOfGear(GameManager.Instance.currentDataPlayer));

    /// <summary>The hero level that is far ahead of a stage for this one.</summary>
    static float FarAhead(int level) => Math.Max(level + LevelsAhead, Ahead * level);

    /// <summary>Neither a stage nor the same on the next difficulty would test the hero, or only others could win it, and he would not last there.</summary>
    public bool IsNoTest(TypeLevelMap difficulty, int mapId, int stageId)
    {
        var next = UtilityGame.listTypeMap.Contains(difficulty + 1) ? difficulty + 1 : difficulty;
        return IsFarAbove(difficulty, mapId, stageId) || GameManager.Instance.HeroLv.UILevel >= FarAhead(LevelFor(next, mapId, stageId));
    }

    /// <summary>
    /// For a hero who is far ahead of a stage or has fallen nowhere for long: the furthest on the next difficulty that is open, was never won, and is meant
    /// for hardly more than he is, or for somewhat more if nothing has hurt him lately.
    /// Before the first boss only who has been to the harder ones by himself is sent there, and has outgrown the road, or whom nothing has hurt at all.
    /// A hero who joined later has a road of his own to catch up on, and less to wear than his level says.
    /// </summary>
    public (TypeLevelMap Difficulty, int Map, int Stage)? ChallengeBeyond(TypeLevelMap difficulty, int mapId, int stageId)
    {
        var (level, here, harder) = (Standing, LevelFor(difficulty, mapId, stageId), difficulty + 1);
        var isBeginner = !IsWon(UtilityGame.MAX_STAGE_ID) && EasyWinsInRow < EasyWinsOfExpert;
        var isUnbeaten = winsInRow.GetValueOrDefault(GameManager.Instance.currentDataPlayer) >= WinsOfUnbeaten;
        var leastLevel = isBeginner ? here + Outgrown : IsHardlyHurt || isUnbeaten ? here : FarAhead(here);
        if (IsFollower || level < leastLevel || IsHardFor(difficulty, mapId, stageId) || !UtilityGame.listTypeMap.Contains(harder)) return null;
        for (var map = NumberMap - 1; map >= 0; map--)
            for (var stage = UtilityGame.MAX_STAGE_ID; stage >= 0; stage--)
            {
                if (GetMapStar(map, stage, harder) > 0) return null; // Whoever has been further is not sent back.
                if (IsMastered(difficulty, map, stage) && LevelFor(harder, map, stage) > here && Suits(level, harder, map, stage))
                    return (harder, map, stage);
            }
        return null;
    }

    /// <summary>For a hero of this standing it is a challenge at the most, and not the next defeat.</summary>
    bool Suits(int standing, TypeLevelMap difficulty, int mapId, int stageId) => Challenging * LevelFor(difficulty, mapId, stageId) <= standing;

    public bool IsTooGreat(TypeLevelMap difficulty, int mapId, int stageId) => !Suits(Standing, difficulty, mapId, stageId);

    /// <summary>For a hero who is far below a stage: the furthest on its difficulty that is open and would test him; none where he has won that.</summary>
    public (TypeLevelMap Difficulty, int Map, int Stage)? FairerOn(TypeLevelMap difficulty)
    {
        var level = Standing;
        for (var place = NumberMap * UtilityGame.MAX_STAGE_IN_MAP - 1; place >= 0; place--)
        {
            var (map, stage) = (place / UtilityGame.MAX_STAGE_IN_MAP, place % UtilityGame.MAX_STAGE_IN_MAP);
            if (IsOpen(difficulty, map, stage) && Suits(level, difficulty, map, stage))
                return GetMapStar(map, stage, difficulty) > 0 ? null : (difficulty, map, stage);
        }
        return null;
    }

    /// <summary>
    /// The window that would make the hero fitter for a stage, if others come there far better equipped, he can pay a new skill or
    /// his gold lies idle, or he has just fallen there.
    /// </summary>
    public TypeWindowInMainMenu GrowthBefore(TypeLevelMap difficulty, int mapId, int stageId) =>
        IsGearBehind(difficulty, mapId, stageId) && !(IsFollower && HeroGrowth.HasNewSkill) ? TypeWindowInMainMenu.Update
        : HasJustFallen(difficulty, mapId, stageId) ? HeroGrowth.Advice
        : HeroGrowth.AdviceOnTheWay;

    /// <summary>He has fallen anywhere lately, or here or shortly before.</summary>
    bool IsHardFor(TypeLevelMap difficulty, int mapId, int stageId)
    {
        var hero = GameManager.Instance.currentDataPlayer;
        return hero.stageIdLose >= 0 || fallen.TryGetValue(hero, out var last) && (last.Wins < WinsAfterFall
            || last.Difficulty == difficulty && mapId * UtilityGame.MAX_STAGE_IN_MAP + stageId - last.Place is >= 0 and <= 3);
    }

    /// <summary>And has won nothing since.</summary>
    static bool HasJustFallen(TypeLevelMap difficulty, int mapId, int stageId) =>
        GameManager.Instance.currentDataPlayer.stageIdLose == StageKey(difficulty, mapId, stageId);

    /// <summary>The hero has gold for more, too.</summary>
    bool IsGearBehind(TypeLevelMap difficulty, int mapId, int stageId) => EquipmentStat.CanRaiseAny(forGoldOnly: true)
        && (IsFollower ? HeroGrowth.ReliableGear(GameManager.Instance.currentDataPlayer) : HeroGrowth.GearLevel)
            < Enough * GetDataStageRaw(mapId, stageId).heroGear.ElementAtOrDefault(GetTypeMapIndex(difficulty));
}
