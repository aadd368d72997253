using Tavro.Stat;

namespace Tavro.BattleUI;

/// <summary>
/// Shows what new levels have brought, and pays for those that no hero of the account had reached before. It comes after most battles, so any touch or key
/// closes it, and without news it goes by itself.
/// </summary>
public sealed class ControlUIBonusLevelUp : Component
{
    /// <summary>Nobody has seen it and answered in less. Whoever strikes by then still does so from the battle, until he pauses or has had
    /// the time to read.</summary>
    const float SecondsToNotice = .3f, Pause = .5f, SecondsToRead = 3;

    /// <summary>Three numbers are read by then, and the gifts have been seen.</summary>
    const float SecondsWithoutNews = 2;

    public UIAniamtionOnOff panelAnim = new();
    public Skeleton anim = null!;
    public StatPowerUp atk = null!, def = null!, hp = null!;
    public Label gem = null!, stamina = null!, levelBefore = null!, levelAfter = null!;

    /// <summary>Of a skill that can be learnt or will come, or why there are no gifts.</summary>
    public Label levelNews = null!;

    public SceneObject title = null!;
    public SceneObject? reward;
    public Arranger footer = null!;
    public SoundClip piece = null!;

    double openedAt, struckAt;

    protected override void OnWake() => panelAnim.Hide();

    /// <summary>Both levels count from 1. Whoever opens it marks the levels as paid.</summary>
    public void Open(int lv1, int lv2)
    {
        Get<Panel>()!.BringToFront();
        panelAnim.Open();
        // With all that the hero wears and has learnt, as the menu's card has it.
        var (before, after) = (GameManager.Instance.GetHeroStat(Math.Max(lv1 - 1, 0)), GameManager.Instance.GetHeroStat(Math.Max(lv2 - 1, 0)));
        atk.Show(before[StatType.PhysicalDamage], after[StatType.PhysicalDamage]);
        def.Show(before[StatType.PhysicalDefense], after[StatType.PhysicalDefense]);
        hp.Show(before[StatType.Health], after[StatType.Health]);
        (levelBefore.Text, levelAfter.Text) = (lv1.ToString(), lv2.ToString());
        var unpaid = lv2 - GameManager.Instance.dataPlayerCreated.bonusLevelUp;
        (levelNews.Text, var isNew) = NewsOf(lv1, lv2, unpaid > 0);
        reward?.Active = unpaid > 0;
        footer.Reposition();
        if (unpaid > 0)
        {
            var bonus = ObjectDataManager.Instance.bonusLevelUp;
            Pay(TypeResourcesValue.Stamina, (long)unpaid * bonus.stamina, stamina);
            Pay(TypeResourcesValue.Soul, (long)unpaid * bonus.gem, gem);
        }
        Celebrate();
        (openedAt, struckAt) = (Clock.RealTime, double.NegativeInfinity);
        Listen(true);
        if (!isNew) CallLaterInRealTime(Pass, SecondsWithoutNews);
    }

    static (string Text, bool IsNew) NewsOf(int before, int level, bool bringsGifts)
    {
        var tree = SkillPlayer.ReadTree();
        var next = SkillPlayer.NextForBattles(tree);
        // What earlier levels promised comes first, then the way to it, which may lead through others.
        if (next?.HeroLevelNeeded == level)
        {
            var text = next.WayToHere is [.., var gate] ? UtilityGame.Text("level_up_skill_after", next.SkillBase.Name, gate.SkillBase.Name)
                : UtilityGame.Text("level_up_skill", next.SkillBase.Name);
            return (text, true);
        }
        if (next?.FirstOnTheWay.First() is { } first && first.HeroLevelNeeded <= level)
            return (UtilityGame.Text("level_up_skill", first.SkillBase.Name), first.HeroLevelNeeded > before);
        var growing = Array.FindAll(tree, static node => node is { IsEquip: true, IsHighest: false });
        if (Array.Find(growing, node => IsReached(node.HeroLevelOfLeap)) is { } leaping)
            return (UtilityGame.Text("skill_leaps", leaping.SkillBase.Name, leaping.LevelOfLeap!), true);
        if (Array.Find(growing, node => IsReached(node.HeroLevelNeeded)) is { } grown) return (UtilityGame.Text("skill_grows", grown.SkillBase.Name), true);
        return (Prospect(), false);

        bool IsReached(int? needed) => needed > before && needed <= level;

        string Prospect()
        {
            if (!bringsGifts) return Localize.GetLocalizedString("level_gifts_had");
            if (next is not null) return UtilityGame.Text("level_up_ahead", next.HeroLevelNeeded, next.SkillBase.Name);
            if (growing.Where(node => node.HeroLevelOfLeap > level).MinBy(static node => node.HeroLevelOfLeap) is { } leaping)
                return UtilityGame.Text("level_up_leap", leaping.HeroLevelOfLeap!, leaping.SkillBase.Name);
            // What will grow is news; what could have grown long ago is named only where nothing else is left.
            if (growing.MinBy(node => (node.HeroLevelNeeded <= level, node.HeroLevelNeeded)) is not { } later) return "";
            return later.HeroLevelNeeded <= level
                ? UtilityGame.Text("skill_grows", later.SkillBase.Name)
                : UtilityGame.Text("level_up_growth", later.HeroLevelNeeded, later.SkillBase.Name);
        }
    }

    static void Pay(TypeResourcesValue currency, long due, Label label)
    {
        var amount = (int)Math.Min(due, int.MaxValue);
        label.Text = "+" + amount;
        ResourcesUtil.Instance.AddResource(TypeResources.Resources, (int)currency, amount, true);
    }

    void Celebrate()
    {
        title.Active = false;
        anim.RealTime = true;
        anim.Play(0, "appear");
        anim.Queue(0, "idle", true);
        anim.EventReached -= OnEvent;
        anim.EventReached += OnEvent;
        SoundManager.Instance.PlayInterlude(piece);
    }

    void OnEvent(Playing playing, string name)
    {
        if (name == "show_text") title.Active = true;
    }

    void Listen(bool isOpen)
    {
        Input.Current.PointerPressed -= OnPointer;
        Input.Current.KeyPressed -= OnKey;
        if (!isOpen) return;
        Input.Current.PointerPressed += OnPointer;
        Input.Current.KeyPressed += OnKey;
    }

    void OnPointer(Pointer finger) => OnTouch();

    void OnTouch()
    {
        if (PopupManager.Instance.currentPopup != PopupType.BonusLevelUp) return;
        var (now, seconds) = (Clock.RealTime, Clock.RealTime - openedAt);
        if (seconds >= SecondsToRead || seconds >= SecondsToNotice && now - struckAt >= Pause) Close();
        else struckAt = now;
    }

    /// <summary>Escape closes whatever pop-up is foremost, and would go on to what lies behind this one.</summary>
    void OnKey(Key key)
    {
        if (key != Key.Escape) OnTouch();
    }

    public void OnClickClose() => Close();

    /// <summary>Whoever was about to click it away still does so, and presses nothing that comes in its place.</summary>
    void Pass()
    {
        panelAnim.Close();
        CallLaterInRealTime(Close, SecondsToNotice);
    }

    public void Close()
    {
        if (panelAnim.IsOpen) panelAnim.Close();
        PopupManager.Instance.Closed(PopupType.BonusLevelUp);
        anim.EventReached -= OnEvent;
        Listen(false);
        CancelCalls();
    }
}
