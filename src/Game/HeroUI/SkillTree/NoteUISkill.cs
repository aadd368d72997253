namespace Tavro.HeroUI;

/// <summary>One node of the skill tree as a button, with the ways that lead on from it.</summary>
public sealed class NoteUISkill : Component
{
    public int skillIndex;

    /// <summary>It ignores clicks.</summary>
    public bool isLock;

    /// <summary>Learning it closes another way.</summary>
    public bool isFirstBrandPoint;

    public Sprite iconSprite = null!;
    public Colour colorInActive = Colour.White;

    /// <summary>The lit way to each follower, in the order of the node's.</summary>
    public SceneObject[] listNoteConnect = [];

    public SceneObject activeNote = null!;

    /// <summary>Around a node that can be learnt next, and on one whose next level the player could pay.</summary>
    public SceneObject nextMark = null!, payableMark = null!;

    /// <summary>Around a node that has to be learnt before the chosen one.</summary>
    public SceneObject wayMark = null!;

    /// <summary>Over one that has to stay or go out of reach for the chosen one.</summary>
    public SceneObject closedMark = null!;

    public Sprite rank = null!;
    public Label txtRank = null!;
    public SpriteImage? rankImage, rankFullImage;
    public Cheer cheer = null!;

    [Live] public bool isActive;

    public Action<int, Skill>? onClickSkill;

    SkillPlayer? _skillPlayer;

    public void Init(SkillPlayer node)
    {
        _skillPlayer = node;
        node.updateUI += OnUpgradeSuccess;
        iconSprite.Image = node.SkillBase.Icon;
    }

    protected override void OnDestroyed() => _skillPlayer?.updateUI -= OnUpgradeSuccess;

    public SkillPlayer GetData() => _skillPlayer ?? MainMenuController.Instance!.ListSkillPlayer[skillIndex];

    public DataSkillLevel? GetDataLevel(int level) => GetData().GetDataSkillLevel(level);

    public void SetInfo()
    {
        var node = GetData();
        isActive = node.CheckIsActive();
        iconSprite.Colour = isActive ? Colour.White : colorInActive;
        ShowOffers();
        rank.Object.Active = node.Level.Lv > 0;
        rank.Image = node.IsHighest ? rankFullImage : rankImage;
        txtRank.Text = $"{node.Level.Lv}";
        var taken = node is { IsEquip: true, IsSelectIndex: true } ? node.GetIndexSelectLineSkill() : -1;
        foreach (var (way, link) in listNoteConnect.Index()) link.Active = way == taken;
    }

    public void Select(SkillPlayer chosen, List<SkillPlayer> way, IEnumerable<SkillPlayer> closed)
    {
        var node = GetData();
        (activeNote.Active, wayMark.Active, closedMark.Active) = (node == chosen, way.Contains(node), closed.Contains(node));
        ShowOffers();
    }

    /// <summary>What the chosen node would close does not call for gold at the same time.</summary>
    void ShowOffers()
    {
        var (node, isOpen) = (GetData(), isActive && !closedMark.Active);
        nextMark.Active = isOpen && !node.IsEquip;
        payableMark.Active = isOpen && node.CanUpdate();
    }

    public void ClickSelect()
    {
        if (!isLock) onClickSkill?.Invoke(skillIndex, GetData().SkillBase);
    }

    public void OnUpgradeSuccess(int skillIndex, int level) => onClickSkill?.Invoke(skillIndex, GetData().SkillBase);
}
