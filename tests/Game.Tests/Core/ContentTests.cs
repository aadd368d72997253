using System.Reflection;

namespace Tavro.Tests;

/// <summary>What the build made of the authored files, as the game finds it.</summary>
public sealed class ContentTests : IDisposable
{
    readonly Run run = new();

    public ContentTests()
    {
        Assert.True(Directory.Exists(Content.DefaultFolder), "The content is not baked: run ./test, or dotnet run --project tools/Baker.");
        GameContent.Open(new Content(Content.DefaultFolder));
    }

    public void Dispose() => run.Dispose();

    [Fact]
    public void Every_template_loads()
    {
        var paths = Templates.Current.All.ToList();
        Assert.NotEmpty(paths);
        Assert.All(paths, static path => Assert.NotNull(Templates.Current.Find(path)));
    }

    [Fact]
    public void Every_kind_of_sound_plays()
    {
        UtilityGame.ForEachEnum<TypeSoundSE>(SoundManager.Instance.PlayAudioSE);
        Assert.True(SoundManager.Instance.audioPlaySE.IsPlaying);
        Assert.Empty(run.Lines);
    }

    [Fact]
    public void Every_language_has_every_message()
    {
        var messages = typeof(UtilityGame).GetProperties(BindingFlags.Public | BindingFlags.Static)
            .Where(property => property.PropertyType == typeof(string) && property.Name != nameof(UtilityGame.country_code)).ToList();
        foreach (var language in LanguageManager.LanguageSupported)
        {
            LanguageManager.Instance.SetLanguage(language);
            Assert.All(messages, static message => Assert.NotEqual("", message.GetValue(null)));
        }
        Assert.DoesNotContain("Error Content!", UtilityGame.NotificationNotEnoughGold + UtilityGame.EquippedAccessory() + UtilityGame.CantCombine()
            + UtilityGame.SellItemAccessory(2, "x") + UtilityGame.LevelRequired(3) + UtilityGame.CraftFragmentAccessory(1, "x"));
        Assert.Empty(run.Lines);
    }
}
