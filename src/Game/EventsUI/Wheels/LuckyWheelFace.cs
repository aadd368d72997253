/*
 * Draws a wheel's rim, hub and slots from its type and the current rules. Slots get their angles
 * once, on waking; pictures and prizes are redrawn whenever the face is enabled and when its owner
 * asks, as after a refresh. Changing the type alone redraws nothing.
 */
namespace Tavro.EventsUI;

/// <summary>One of the two wheels with the prizes that are on it now, wherever it is seen.</summary>
public sealed class LuckyWheelFace : Component
{
    const string nameBgPeasant = "spin_1", nameBgRoyal = "spin_2";

    public TypeLuckyPrize type;
    public SpinLuckyPrize spin = null!;
    public Sprite sprBg = null!, lights = null!, hubCoin = null!;

    /// <summary>
    /// Gathered at the first read and then kept, so slots must exist by then; their count also
    /// sizes the rules.
    /// </summary>
    public List<ItemUISpinLuckyPrize> listItems => field ??= spin.slotContent.GetAll<ItemUISpinLuckyPrize>(true);

    public LuckyWheel Rules => new(type, listItems.Count);

    internal static SpriteAtlas Pictures => new("events/wheels");

    protected override void OnWake() => SetUpItem();

    protected override void OnEnabled() => UpdateResourceSpin();

    public void SetUpItem()
    {
        // Multiplying first keeps the integer division from yielding 0. With 8 slots, slot 1 sits
        // at -45 and slot 3 at -135; the wheel turns by the opposite angle to bring a slot to the
        // pointer.
        for (var i = 0; i < listItems.Count; i++) listItems[i].Object.LocalRotation = new Rotation(-360 * i / listItems.Count);
    }

    public void UpdateResourceSpin()
    {
        var wheel = Rules;
        var rim = wheel.IsPeasant ? nameBgPeasant : nameBgRoyal;
        (sprBg.Image, lights.Image) = (Pictures.GetSprite(rim), Pictures.GetSprite($"{rim}/light"));
        // Needs the rim picture set just above; the lights take its size so that both cover each
        // other.
        sprBg.Size = lights.Size = sprBg.Image!.Size;
        hubCoin.ShowPrize(Item.Of(wheel.Coin, 1));
        // A slot leads to a row, and the row to its prize. Peasant backgrounds alternate, slots 0,
        // 1, 2 taking mui_1, mui_2, mui_1; the royal wheel has one for each slot, so slot 2 takes
        // mui_3_spin2.
        for (var i = 0; i < listItems.Count; i++)
            listItems[i].UpdateUI(wheel.PrizeOf(wheel.RowOf(i)), wheel.IsPeasant ? $"mui_{i % 2 + 1}" : $"mui_{i + 1}_spin2");
    }
}

/// <summary>A slot of it.</summary>
public sealed class ItemUISpinLuckyPrize : Component
{
    public Label txtValue = null!;
    public Sprite sprItem = null!, sprShader = null!, sprBg = null!;
    public Sprite? sprAccessory;
    public Colour goldColorBotton, gemColorBotton, skipColorBotton;

    /// <summary>Lets the prize jump when the wheel has stopped at it.</summary>
    public ClipPlayer prize = null!;

    public void UpdateUI(Item shown, string spriteNameBg)
    {
        if (spriteNameBg != "") sprBg.Image = LuckyWheelFace.Pictures.GetSprite(spriteNameBg);
        txtValue.Text = shown.Caption();
        // An id names a currency only for Resources; anything else counts as None and gets white,
        // whatever its number.
        txtValue.Ink = (shown.type == TypeResources.Resources ? (TypeResourcesValue)shown.id : TypeResourcesValue.None) switch
        {
            TypeResourcesValue.Gold or TypeResourcesValue.Stamina => goldColorBotton,
            TypeResourcesValue.Soul => gemColorBotton,
            TypeResourcesValue.Skip => skipColorBotton,
            _ => Colour.White,
        };
        sprItem.ShowPrize(shown, sprAccessory, static currency => currency switch
        {
            TypeResourcesValue.Gold => "bigchest_gold",
            TypeResourcesValue.Soul => "big_soul",
            TypeResourcesValue.Stamina => "big_stamina",
            _ => null,
        });
        // Copied last, because ShowPrize has only now chosen the picture.
        sprShader.Image = sprItem.Image;
    }
}
