namespace Tavro.HeroUI;

/// <summary>The window of the skill tree: the tree at the left, and at the right the chosen node with what can be done to it.</summary>
public sealed partial class ControlUISKillUpPlayer : AnimatorPanel
{
    const string CorlorGreen = "[45FF6DFF]", CorlorRed = "[FF3131FF]";

    public ControllTreeSkill controlTreeSkill = null!;
    public Sprite imgIconSelect = null!;
    public Label txtNameSkill = null!, txtLevelSkill = null!, txtNextLevelSkill = null!;

    /// <summary>What is lost by learning the node. It points at the button that does so, since nobody is asked a second time.</summary>
    public Label closedWay = null!;

    /// <summary>A button that shows the node of which it speaks.</summary>
    public SceneObject adviceRow = null!;

    public Label advice = null!;

    public ProgressNode slUpdateSkills = null!;
    public SkillFacts facts = null!;
    public Label txtGoldBuySkill = null!, txtGemBuySkill = null!, txtResetPrice = null!;

    /// <summary>On the button for gold: whoever came for a new skill shall not read "learn" on another level of his blows.</summary>
    public Label verb = null!;

    public Button btnGoldButton = null!, btnGemButton = null!, btnResetButton = null!;
    public Arranger grid = null!;
    public Cheer cheer = null!;

    [Live] public int selectedSkillIndex, selectedSkillLevel;

    SkillPlayer? advised;

    public static string StringMaxLevel => Localize.GetLocalizedString("string_max_level");
    public static string StringNeedLevelToUpgrade => Localize.GetLocalizedString("string_need_level_to_upgrade");
    public static string StringComingSoon => Localize.GetLocalizedString("string_coming_soon");

    static GameManager Game => GameManager.Instance;

    static SkillPlayer[] Nodes => MainMenuController.Instance!.ListSkillPlayer;

    protected override void OnWake()
    {
        if (MainMenuController.Instance is null) return;
        controlTreeSkill.Init();
        controlTreeSkill.onSelectedSkill += SetInfoSelectedSkill;
        this.RegisterListener(EventID.LevelUp, (_, _) => SetInfoSelectedSkill(selectedSkillIndex));
        // A level is raised before it is paid, and what could be raised until then may have become too dear.
        foreach (var change in new[] { EventID.ChangeGold, EventID.ChangeSoul }) this.RegisterListener(change, (_, _) => ShowAdvice(Nodes[selectedSkillIndex]));
    }

    public override void Open()
    {
        if (IsOpened) return;
        base.Open();
        controlTreeSkill.SetInfo();
        controlTreeSkill.progress.ResetPosition();
        SetInfoSelectedSkill(0);
    }

    public static DataSkillLevel? GetDataLevel(int skillIndex, int level) => Nodes[skillIndex].GetDataSkillLevel(level);

    // ---- the chosen node ----

    public void SetInfoSelectedSkill(int skillIndex)
    {
        var node = Nodes[skillIndex];
        var level = node.Level.Lv;
        (selectedSkillIndex, selectedSkillLevel) = (skillIndex, level);
        imgIconSelect.Image = node.SkillBase.Icon;
        txtNameSkill.Text = node.SkillBase.Name;
        txtLevelSkill.Text = $"{CorlorGreen}Lv.{(level > 0 ? level : CorlorRed + "0[-]")}/{node.Level.LevelMax}";
        txtNextLevelSkill.Text = Obstacle(node) ?? "";
        verb.Text = Localize.GetLocalizedString(node.IsEquip ? "button_upgrade" : "button_learn");
        var closed = node.WayClosedByLearning;
        closedWay.Object.Parent!.Active = closed is not null;
        if (closed is not null) closedWay.Text = UtilityGame.Format(Localize.GetLocalizedString("skill_closes"), closed.SkillBase.Name);
        slUpdateSkills.SetProgress(level);
        ShowReset(skillIndex);
        facts.Show(node);
        ShowPrices(node);
        controlTreeSkill.SelectSkill(skillIndex);
        ShowAdvice(node);
    }

    static SkillPlayer? BestToRaise => SkillPlayer.BestToRaise(Nodes);

    /// <summary>
    /// For a player who was sent here to raise something. What has been announced to him comes first, also while he lacks some gold for it: whoever spent it
    /// on something else regretted that a battle later.
    /// </summary>
    public void SelectWhatCanGrow()
    {
        var announced = SkillPlayer.NextForBattles(Nodes);
        if ((announced?.CheckIsActive() == true ? announced : BestToRaise) is { } node) SetInfoSelectedSkill(node.SkillIndex);
    }

    /// <summary>What a player should rather spend gold on: anything, if the node cannot be raised, and a new skill instead of one more level.</summary>
    static SkillPlayer? BetterThan(SkillPlayer node) => !node.CanRaise || BestToRaise is { IsEquip: false } && node.IsEquip ? BestToRaise : null;

    /// <summary>
    /// Leads from a node on a closed way to what has to be unlearnt first, and from another that cannot be raised to one that can. Without any it tells when
    /// the next skill for battles comes, and at last which there would be on another way.
    /// </summary>
    void ShowAdvice(SkillPlayer chosen)
    {
        if (chosen.FirstToUnlearn is { } inTheWay)
        {
            Advise(inTheWay, "skill_unlearn_first");
            return;
        }
        var (isReady, ready) = (chosen.CanRaise, BetterThan(chosen));
        var next = ready ?? SkillPlayer.NextForBattles(Nodes);
        var best = next ?? SkillPlayer.OtherForBattles(Nodes);
        // At a fork, whoever follows the advice would next be sent to the other way, which the first one closes.
        var isNews = best != chosen && (ready is not null || !isReady || best?.HeroLevelNeeded > Game.HeroLv.UILevel);
        Advise(isNews ? best : null,
            next is null ? "skill_other_way" : ready is null ? "skill_next_active" : ready.IsEquip ? "skill_grows" : "skill_ready");
    }

    void Advise(SkillPlayer? node, string words)
    {
        advised = node;
        adviceRow.Active = node is not null;
        if (node is not null) advice.Text = UtilityGame.Text(words, node.SkillBase.Name, node.HeroLevelNeeded);
    }

    public void TakeAdvice() => SetInfoSelectedSkill(advised!.SkillIndex);

    /// <summary>Why the node cannot be raised; nothing if it can.</summary>
    static string? Obstacle(SkillPlayer node)
    {
        if (node.IsHighest) return StringMaxLevel;
        var needed = node.HeroLevelNeeded;
        if (Game.HeroLv.UILevel < needed) return UtilityGame.Format(StringNeedLevelToUpgrade, needed);
        if (node.CheckIsActive()) return null;
        var first = string.Join(" / ", node.FirstOnTheWay.Select(static node => node.SkillBase.Name));
        if (first != "") return UtilityGame.Format(Localize.GetLocalizedString("string_learn_first"), first);
        var soul = node.Fork!.LearntSince.Sum(static learnt => GetSoulResetSkill(learnt.SkillIndex));
        return UtilityGame.Format(Localize.GetLocalizedString("skill_instead"), UtilityGame.SoulSymbol, soul);
    }

    void ShowPrices(SkillPlayer node)
    {
        (txtGoldBuySkill.Text, txtGemBuySkill.Text) = (UtilityGame.ConvertKMT(node.GoldUpgrade), UtilityGame.ConvertKMT(node.SoulUpgrade));
        var obstacle = Obstacle(node);
        btnGoldButton.UsableUnless(obstacle);
        btnGemButton.UsableUnless(obstacle);
        (btnGoldButton.Object.Active, btnGemButton.Object.Active) = (node.GoldUpgrade > 0, node.SoulUpgrade > 0);
        grid.Reposition();
    }

    /// <summary>What the player holds changes the colours only: the buttons can be pressed, and tell what is missing.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        if (!IsOpened) return;
        var node = Nodes[selectedSkillIndex];
        Costs.Show(txtGoldBuySkill, TypeResourcesValue.Gold, node.GoldUpgrade);
        Costs.Show(txtGemBuySkill, TypeResourcesValue.Soul, node.SoulUpgrade);
    }

    // ---- raising it ----

    public void UpdateSkillWithGold() => CheckUpgradeSkill(TypeResources.Resources, GrowthPrice.Gold);

    public void UpdateSkillWithGem() => CheckUpgradeSkill(TypeResources.Resources, GrowthPrice.Soul);

    void CheckUpgradeSkill(TypeResources resource, int id)
    {
        var node = Nodes[selectedSkillIndex];
        var price = new Item(resource, id, node.GetPriceUpgrade(resource, id));
        if (agreedReset is not null || !Costs.Check(price)) return;
        controlTreeSkill.OnUpgradeSkill(selectedSkillIndex, price, OnUpgradeSkillSuccess);
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventUpgradeSkill, node.Data.name, node.Level.LevelNext, $"{(TypeResourcesValue)id}");
    }

    public void OnUpgradeSkillSuccess(Item item)
    {
        ResourcesUtil.Instance.SubResource(item, true);
        GrowthPrice.PlaySound(item);
        cheer.Play();
    }
}
