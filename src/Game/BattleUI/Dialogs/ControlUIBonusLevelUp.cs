namespace Tavro.BattleUI;

/// <summary>Shows what new levels have brought, and pays for those that no hero of the account had reached before.</summary>
public sealed class ControlUIBonusLevelUp : Component
{
    public UIAniamtionOnOff panelAnim = new();
    public Skeleton anim = null!;
    public StatPowerUp atk = null!, def = null!, hp = null!;
    public Label gem = null!, stamina = null!, levelBefore = null!, levelAfter = null!;
    public SceneObject title = null!;
    public SceneObject? reward;
    public Arranger footer = null!;
    public SoundClip piece = null!;

    protected override void OnWake() => panelAnim.Hide();

    /// <summary>Both levels count from 1. Whoever opens it marks the levels as paid.</summary>
    public void Open(int lv1, int lv2)
    {
        Get<Panel>()!.BringToFront();
        panelAnim.Open();
        var (design, hero) = (ObjectDataManager.Instance, GameManager.Instance.selectedHeroId);
        var (before, after) = (design.GetHeroDataLevel(hero, Math.Max(lv1 - 1, 0)), design.GetHeroDataLevel(hero, Math.Max(lv2 - 1, 0)));
        atk.Show(before.Attack, after.Attack);
        def.Show(before.Def, after.Def);
        hp.Show(before.HpMax, after.HpMax);
        (levelBefore.Text, levelAfter.Text) = (lv1.ToString(), lv2.ToString());

        var unpaid = lv2 - GameManager.Instance.dataPlayerCreated.bonusLevelUp;
        reward?.Active = unpaid > 0;
        footer.Reposition();
        if (unpaid > 0)
        {
            Pay(TypeResourcesValue.Stamina, (long)unpaid * design.bonusLevelUp.stamina, stamina);
            Pay(TypeResourcesValue.Soul, (long)unpaid * design.bonusLevelUp.gem, gem);
        }
        Celebrate();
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

    public void OnClickClose() => Close();

    public void Close()
    {
        if (!panelAnim.IsOpen) return;
        panelAnim.Close();
        PopupManager.Instance.Closed(PopupType.BonusLevelUp);
        anim.EventReached -= OnEvent;
    }
}
