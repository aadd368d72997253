namespace Tavro.HeroUI;

/// <summary>The buttons of the skill tree, on a sheet that scrolls sideways where the tree is wider. They follow their nodes and the hero's level.</summary>
public sealed class ControllTreeSkill : Component
{
    /// <summary>How near to its ends the sheet counts as being there.</summary>
    const float AtStart = .05f, AtEnd = .99f;

    /// <summary>In the order of the nodes.</summary>
    public NoteUISkill[] listSkill = [];

    public ScrollView progress = null!;
    public SceneObject arrowL = null!, arrowR = null!;

    public Action<int>? onSelectedSkill;

    SkillPlayer[] listSkillPlayer = [];

    /// <summary>The player has been told once that a branch closes the other.</summary>
    bool isNotiFirstBranch;

    public void Init()
    {
        InitSkill();
        listSkillPlayer = MainMenuController.Instance!.ListSkillPlayer;
        foreach (var (button, node) in listSkill.Zip(listSkillPlayer))
        {
            button.Init(node);
            node.Level.OnLevelChange += SetInfo;
        }
        foreach (var change in new[] { EventID.LevelUp, EventID.ChangeGold, EventID.ChangeSoul }) this.RegisterListener(change, (_, _) => SetInfo());
        SetInfo();
    }

    void InitSkill()
    {
        isNotiFirstBranch = Preferences.GetInt(UtilityGame.FirstBranchPoint) == UtilityGame.TRUE;
        if (listSkill.Length == 0) Log.Error("listSkill null man");
        foreach (var button in listSkill) button.onClickSkill += OnClickSkill;
    }

    protected override void OnDestroyed()
    {
        foreach (var node in listSkillPlayer) node.Level.OnLevelChange -= SetInfo;
    }

    void SetInfo(object sender, LevelChangeEventArgs args) => SetInfo();

    public void SetInfo()
    {
        foreach (var button in listSkill) button.SetInfo();
    }

    public void OnClickSkill(int skillIndex, Skill data) => onSelectedSkill?.Invoke(skillIndex);

    public void SelectSkill(int skillIndex)
    {
        var chosen = listSkillPlayer[skillIndex];
        var way = chosen.WayToHere;
        IEnumerable<SkillPlayer> closed = chosen.WayClosedByLearning is { } beside ? [beside] : chosen.Fork?.LearntSince ?? [];
        foreach (var button in listSkill) button.Select(chosen, way, closed);
    }

    // ---- raising a node ----

    /// <param name="callbackSuccess">Takes the price, in the same save as the level.</param>
    public void OnUpgradeSkill(int skillIndex, Item item, Action<Item> callbackSuccess)
    {
        if (!isNotiFirstBranch && listSkill[skillIndex].isFirstBrandPoint)
        {
            CheckFirstBrandPoint(skillIndex, () => OnUpgradeSkill(skillIndex, item, callbackSuccess));
            return;
        }
        // The purse may have changed while the question was open.
        if (!Costs.Check(item)) return;
        GameManager.Instance.Together(() =>
        {
            listSkillPlayer[skillIndex].Level.IncreaseCurrentLevel();
            callbackSuccess(item);
        });
        listSkill[skillIndex].cheer.Play();
    }

    public void CheckFirstBrandPoint(int skillIndex, Action callback)
    {
        if (skillIndex >= listSkillPlayer.Length) Log.Error("skillIndex out of range: " + skillIndex);
        else if (listSkillPlayer[skillIndex].Level.Lv > 0) Confirm();
        else PopupManager.Instance.OpenNotification(UtilityGame.NotificationChooseSkillBranch, Confirm, true);

        void Confirm()
        {
            isNotiFirstBranch = true;
            Preferences.SetInt(UtilityGame.FirstBranchPoint, UtilityGame.TRUE);
            callback();
        }
    }

    // ---- scrolling ----

    protected override void OnFrame()
    {
        var reached = progress.Reached;
        (arrowL.Active, arrowR.Active) = (reached > AtStart, reached < AtEnd && progress.VisibleShare < 1);
    }

    public void ScrollToStart() => Glide(0);

    public void ScrollToEnd() => Glide(1);

    void Glide(float to)
    {
        Object.StopTweens();
        Object.TweenNumber(progress.Reached, to, .4f, now => progress.Reached = now).Ease(Easing.OutCubic).InRealTime();
    }
}
