namespace Tavro.Events;

/// <summary>What the wheels and the festivals' stalls all need to know of a prize.</summary>
public static class Prizes
{
    /// <summary>The first slot at which the weights, added up, reach a draw below their sum.</summary>
    public static int Draw(List<float> weights, int fallback = 0)
    {
        var (drawn, sum) = (RandNumber.Random(0, weights.Sum()), 0f);
        return weights.FindIndex(weight => (sum += weight) >= drawn) is var slot and >= 0 ? slot : fallback;
    }

    public static bool IsOwnedCostume(this Item prize) => prize.type == TypeResources.Skin && GameManager.Instance is var game
        && game.IsOwnedSkin(game.HeroOfCostume(prize.id), prize.value);

    /// <summary>The name of a costume or a hero, and of anything else how much it is.</summary>
    public static string Caption(this Item prize) => prize.type switch
    {
        TypeResources.Skin => ObjectDataManager.Instance.GetSkinData(prize.id, prize.value)!.SkinName,
        TypeResources.Hero => ObjectDataManager.Instance.GetHero(prize.id).NameLocalize,
        _ => UtilityGame.ConvertKMT(prize.value),
    };

    /// <summary>What it is, where its <see cref="Caption"/> only says how much.</summary>
    public static string NameBesideAmount(this Item prize) =>
        prize.type is TypeResources.Skin or TypeResources.Hero ? "" : ResourcesUtil.GetNameLocalizeFromType(prize.type, prize.id);

    /// <param name="icon">Gets the picture.</param>
    /// <param name="prize">What to show.</param>
    /// <param name="inlay">Lies on the icon of a recipe, and shows what it makes.</param>
    /// <param name="currency">Names the picture of a currency, where it is not the usual one.</param>
    public static void ShowPrize(this Sprite icon, Item prize, Sprite? inlay = null, Func<TypeResourcesValue, string?>? currency = null)
    {
        var design = ObjectDataManager.Instance;
        var isThing = UtilityGame.IsItemInventory(prize.type) || prize.type == TypeResources.ChestItem;
        var thing = isThing ? AccessoriesHelper.GetItemData(prize.type, prize.id) : null;
        inlay?.Object.Active = thing is RecipeData;
        if (thing is RecipeData) inlay?.ShowItem(thing.Accessory()!);
        if (thing is not null) icon.ShowItem(thing);
        icon.Image = prize.type switch
        {
            TypeResources.Resources =>
                design.atlasInApp.GetSprite(currency?.Invoke((TypeResourcesValue)prize.id) ?? UtilityGame.GetSpriteNameResources(prize.id)),
            TypeResources.Skin => design.GetSkinById(prize.id).GetSprite(UtilityGame.GetSkinName(prize.id, prize.value)),
            TypeResources.Hero => design.GetSkinById(prize.id).GetSprite(UtilityGame.GetSpriteHeroName(prize.id)),
            _ => icon.Image,
        };
    }
}
