using System.Reflection;
using Tavro.Developer;
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>What the build made of the authored files, as the game finds it.</summary>
public sealed class ContentTests : IDisposable
{
    readonly Run run = new();

    public ContentTests()
    {
        Assert.True(Directory.Exists(Content.DefaultFolder), "The content is not baked: run ./test, or dotnet run -c Release --project tools/Baker.");
        GameWorld.Prepare(run.World, new Content(Content.DefaultFolder));
    }

    public void Dispose() => run.Dispose();

    [Theory, InlineData(false), InlineData(true)]
    public void Every_template_loads(bool asDeveloper)
    {
        if (asDeveloper) DeveloperBuild.Install();
        var paths = Templates.Current.All.ToList();
        Assert.NotEmpty(paths);
        Assert.All(paths, static path => Assert.NotNull(Templates.Current.Find(path)));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Every_template_gives_its_classes_the_parts_that_they_count_on(bool asDeveloper)
    {
        if (asDeveloper) DeveloperBuild.Install();
        // One that others use may leave parts to them, and is checked there.
        var sources = string.Concat(Directory.EnumerateFiles(Path.Combine(Content.DefaultFolder, "templates"), "*.xml", SearchOption.AllDirectories)
            .Select(File.ReadAllText));
        var missing = Templates.Current.All.Where(path => !sources.Contains($"of=\"{path}\"")).SelectMany(TemplateCheck.Unbound).Distinct();
        Assert.False(missing.Any(), string.Join('\n', missing));
    }

    [Fact]
    public void Every_cue_is_called_up_and_every_state_leads_on()
    {
        var faults = Templates.Current.All.SelectMany(TemplateCheck.Idle).Distinct();
        Assert.False(faults.Any(), string.Join('\n', faults));
    }

    [Fact]
    public void Every_kind_of_sound_plays()
    {
        UtilityGame.ForEachEnum<TypeSoundSE>(SoundManager.Instance.PlayAudioSE);
        Assert.True(SoundManager.Instance.audioPlaySE.IsPlaying);
        Assert.Empty(run.Lines);
    }

    [Fact]
    public void A_strike_sounds_when_the_blade_comes_down()
    {
        var assets = Templates.Current.Assets;
        var fighter = new SceneObject("fighter");
        var skeleton = new Skeleton { Figure = assets.Get<Figure>("hero-0") };
        fighter.Add(skeleton);
        fighter.Add(new PlayAudioOnEventSpine { audioEventData = [new() { e_Audio = "strike", clip = assets.Get<SoundClip>("sword-swing-1") }] });
        run.World.Scene.Add(fighter);
        skeleton.Play(0, "attack-1");
        run.World.Step(3);
        Assert.False(SoundManager.Instance.audioPlaySE.IsPlaying);
        run.World.Step(10);
        Assert.True(SoundManager.Instance.audioPlaySE.IsPlaying);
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
