namespace Tavro.Events;

/// <summary>Both festivals take the same coins. They look like pumpkins at Harvest Night, and like ice for the rest of the year.</summary>
public static class FestivalCoin
{
    /// <summary>Nobody finds what he could not spend.</summary>
    public static bool IsFound => ObjectDataManager.Instance is not { seasonNoel.IsOver: true, seasonHaloween.IsOver: true };

    public static bool IsOfIce => World.CurrentOrNull is not null && ObjectDataManager.Instance is { seasonHaloween.IsOver: true };

    /// <param name="pumpkin">The name of a drawing that has a twin for the winter.</param>
    public static string PictureOf(string pumpkin) => IsOfIce ? pumpkin + "-winter" : pumpkin;
}

/// <summary>On a sprite that shows the coin wherever it may be wanted.</summary>
public sealed class FestivalCoinPicture : Component
{
    protected override void OnWake() => Get<Sprite>()!.Image = Art.Of(FestivalCoin.PictureOf(Get<Sprite>()!.Image!.Name));
}
