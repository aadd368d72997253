namespace Tavro.EventsUI;

/// <summary>The fair itself, with the heroes in its costumes.</summary>
public sealed class TabSummary : BaseTabContent
{
    public void EventShopOnclick() => controlUIEventNoel.controlUiTab.Focus(UiTabNoel.Shop);
}

/// <summary>Tells how the fair's coins are earned. Errands have no saved state, so there is nothing to claim here.</summary>
public sealed class TabQuestEvent : BaseTabContent
{
    public Label descriptions = null!;

    public override void Refresh() => descriptions.Text = Proceeds.FairsRule;
}

/// <summary>What is to be had at the fair.</summary>
public sealed class TabIntroduce : BaseTabContent
{
    public List<UiItemIntroduce> listAllItem => field ??= Object.GetAll<UiItemIntroduce>(true);

    public override void Refresh()
    {
        foreach (var cell in listAllItem) cell.Init();
    }
}

/// <summary>A costume or a thing, which leads to where it is found.</summary>
public sealed class UiItemIntroduce : Component
{
    public SceneObject groupSkin = null!, groupItem = null!;
    public Sprite skinSprite = null!, iconItem = null!;
    public Label nameSkin = null!, nameItem = null!, descriptionItem = null!;
    public TypeResources type;

    /// <summary>A thing's id, or hero:costume.</summary>
    public string data = "";

    bool IsSkin => type == TypeResources.Skin;

    Item Shown => new(IsSkin ? $"{type}:{data}" : $"{type}:{data}:1");

    public void Init()
    {
        (groupSkin.Active, groupItem.Active) = (IsSkin, !IsSkin);
        try
        {
            if (IsSkin) ShowSkin();
            else ShowThing();
        }
        catch (Exception failure)
        {
            Log.Error(failure);
            Object.Active = false;
        }
    }

    void ShowSkin()
    {
        skinSprite.ShowPrize(Shown);
        nameSkin.Text = Shown.Caption();
    }

    void ShowThing()
    {
        var thing = AccessoriesHelper.GetItemData(type, Shown.id) ?? throw new InvalidOperationException($"There is no {type} {data}.");
        iconItem.ShowItem(thing);
        (nameItem.Text, descriptionItem.Text) = (thing.NameLocalize, thing.GetDescription());
    }

    /// <summary>A costume that is not on the wreath is at the stall.</summary>
    public void Info()
    {
        var (tabs, shown) = (GetInParents<ControlUIEventNoel>()!.controlUiTab, Shown);
        var design = ObjectDataManager.Instance.dataNoelEvent;
        if (!IsSkin) tabs.Focus(UiTabNoel.Chest);
        else if (design.dataSpin.Exists(entry => IsShown(entry.reward))) tabs.Focus(UiTabNoel.Spin);
        else (tabs.Focus(UiTabNoel.Shop) as TabShopEvent)?.ScrollTo(design.shopData.FindIndex(offer => IsShown(offer.reward)));

        bool IsShown(Item other) => (other.type, other.id, other.value) == (shown.type, shown.id, shown.value);
    }
}
