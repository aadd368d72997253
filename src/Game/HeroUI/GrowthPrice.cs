namespace Tavro.HeroUI;

/// <summary>The two currencies for which a hero grows.</summary>
static class GrowthPrice
{
    public const int Gold = (int)TypeResourcesValue.Gold, Soul = (int)TypeResourcesValue.Soul;

    public static void PlaySound(Item paid) => SoundManager.Instance.PlayAudioSE(paid.id == Soul ? TypeSoundSE.UpdateSoul : TypeSoundSE.UpdateGold);
}
