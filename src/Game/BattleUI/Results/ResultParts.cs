namespace Tavro.BattleUI;

public sealed class TimeWinLose : Component
{
    public Label lbTime = null!, lbBestTime = null!;

    /// <summary>Marks a best time that is this battle's.</summary>
    public SceneObject record = null!;

    public void UpdateUI(int time, int bestTime) => (lbTime.Text, lbBestTime.Text) = (BattleTexts.Duration(time), BattleTexts.Best(bestTime));
}

public sealed class RoundWinLose : Component
{
    public Label lbRound = null!, lbBestRound = null!;

    public void UpdateUI(int round, int bestRound) => (lbRound.Text, lbBestRound.Text) = (round.ToString(), bestRound.ToString());
}

public sealed class StarWinLose : Component
{
    public List<SceneObject> sprStars = [];

    public void UpdateUI(int number)
    {
        for (var i = 0; i < sprStars.Count; i++) sprStars[i].Active = i < number;
    }
}

/// <summary>Tells a fallen hero who has hurt him most, and what would have helped.</summary>
public sealed class CulpritWinLose : Component
{
    public FigureView figure = null!;
    public Label lbCulprit = null!;

    public void Show(Culprit? worst)
    {
        Object.Active = worst is not null;
        if (worst is not { } culprit) return;
        figure.Show($"enemy-{culprit.EnemyId}");
        var design = ObjectDataManager.Instance;
        // Nobody can fell a boss first, nor whoever is the only one left.
        var isAlone = ManagerModeBase.Instance is StageMode { TotalEnemyRemaining: 1 };
        var advice = culprit.StrikesHard ? "result_culprit_dodge"
            : design.listBossCollection.Contains(culprit.EnemyId) ? "result_culprit_boss"
            : design.GetEnemy(culprit.EnemyId).isFly ? "result_culprit_flies"
            : culprit.StrikesFromAfar ? "result_culprit_afar"
            : isAlone ? "result_culprit_boss"
            : "result_culprit";
        lbCulprit.Text = UtilityGame.Text(advice, $"[FFE9A0]{design.GetEnemyNameById(culprit.EnemyId)}[-]", Math.Round(culprit.Share * 100));
    }
}

/// <summary>Tells the loser of a duel what has decided it.</summary>
public sealed class LostDuel : Component
{
    protected override void OnStart()
    {
        var mode = (ManagerPVPMode)ManagerModeBase.Instance;
        var (own, rivals) = mode.toll.Potions;
        Get<Label>()!.Text = rivals > own ? UtilityGame.Text("result_duel_potions", rivals, mode.nameEnemy, own, ShareOfPotion(mode.mController))
            : mode.Culprit is not { } culprit ? Localize.GetLocalizedString("ladder_lost_hint")
            : UtilityGame.Text(culprit.EnemyId == Culprit.RivalsSkills ? "result_duel_skills" : "result_duel_attacks",
                mode.nameEnemy, Math.Round(culprit.Share * 100));
    }

    static string ShareOfPotion(PlayerController hero) =>
        BattleTexts.WholeShare(hero.Boosted(ManagerModeBase.GetDataPotion(TypeBonusInMap.HP)?.percent ?? 0));
}

/// <summary>The wings behind the stars, and with them all that tells a won evening from a lost night.</summary>
public sealed class WingWinLose : Component
{
    public const string WING_WIN = "win_popup", WING_LOSE = "lose_popup";

    public enum State { Win, Lose, None }

    public List<SceneObject> listEffects = [];
    public SceneObject lost = null!;
    public Sprite sprLeftWing = null!, sprRightWing = null!;

    [Live] public State state = State.None;

    public void UpdateUI(bool isWin)
    {
        state = isWin ? State.Win : State.Lose;
        foreach (var effect in listEffects) effect.Active = isWin;
        lost.Active = !isWin;
        sprLeftWing.Image = sprRightWing.Image = Art.Of("battle/result/" + (isWin ? WING_WIN : WING_LOSE));
    }
}

/// <summary>Keeps its widget unseen for a moment of real time, then plays its clip; its sound and sparks come when that ends.</summary>
public sealed class Arrival : Component
{
    public float after;
    public SoundClip? sound;

    /// <summary>It sounds over music, so it keeps to its note.</summary>
    public float pitch = 1;

    public SceneObject? sparks;

    protected override void OnEnabled() => StartRoutine(Arrive());

    IEnumerator<Wait> Arrive()
    {
        var clip = Get<ClipPlayer>()!;
        clip.Jump(false);
        yield return Wait.RealSeconds(after);
        clip.Play();
        while (clip.Playing) yield return Wait.Frame;
        if (sound is not null) SoundManager.Instance.PlayAudioFile(sound, pitch);
        sparks?.Active = true;
    }
}

/// <summary>The piece that tells in music how the battle ended, as soon as its side of the result is seen.</summary>
public sealed class ResultMusic : Component
{
    public SoundClip piece = null!;

    protected override void OnStart()
    {
        // What follows it is no battle's any more, and no boss's.
        SoundManager.bgmAudio = SceneManager.Instance.MusicOf(NameScene.mainMenu);
        SoundManager.Instance.PlayInterlude(piece);
    }
}

/// <summary>The hero of this battle once more, large, in what they wore; it moves while the battle stands still.</summary>
public sealed class ResultHero : Component
{
    public bool hasWon;

    protected override void OnStart()
    {
        var hero = ManagerModeBase.Instance.mController;
        var figure = SkinPlayer.Make(hero.id, Object);
        var skeleton = figure.Get<Skeleton>()!;
        figure.Object.LocalScale = Vector2.One;
        (skeleton.Look, skeleton.RealTime) = (hero.skinPlayer.Get<Skeleton>()!.Look, true);
        skeleton.Play(0, (hasWon ? figure.victory : figure.lose)[0], true);
    }
}

/// <summary>Whoever has won stands in the land that he has fought for.</summary>
public sealed class VictorsLand : Component
{
    /// <summary>Where no land is known.</summary>
    public List<SceneObject> hills = [];

    protected override void OnStart()
    {
        if (ManagerMapBase.Instance.IfAlive()?.land is not { } land) return;
        foreach (var hill in hills) hill.Active = false;
        land.Copy(Object);
    }
}

/// <summary>The hero's level, and its bar running up by what the battle has brought.</summary>
public sealed class LevelWinLose : Component
{
    const float After = .2f, Seconds = .75f;

    public Label lbLevel = null!;
    public Bar bar = null!;

    protected override void OnEnabled()
    {
        var mode = ManagerModeBase.Instance;
        var level = mode.mController.Level;
        lbLevel.Text = BattleTexts.Level(level.UILevel);
        var now = level.GetPercentExp();
        var before = level.ExpCurrent > 0 ? now * Math.Max(0, 1 - (mode.getEXP + mode.bonusEXP) / level.ExpCurrent) : 0;
        bar.Value = before;
        Object.TweenNumber(before, now, Seconds, share => bar.Value = share).Delay(After).InRealTime();
    }
}
