namespace Tavro.Tests;

public sealed class LanguageTests : IDisposable
{
    readonly Run run = new();
    readonly string folder = Directory.CreateTempSubdirectory("languages").FullName;
    readonly LanguageManager languages;

    public LanguageTests()
    {
        File.WriteAllText(Path.Combine(folder, "English.txt"), "play\tPlay\\nnow\ngold\tGold");
        File.WriteAllText(Path.Combine(folder, "German.txt"), "play\tSpielen\ngold\tGold");
        File.WriteAllText(Path.Combine(folder, "Thai.txt"), "language_thai\t\U000F0000"); // No machine has a font for that.
        Templates.Current = new Templates(folder, new AssetSource());
        LanguageData.Register(Templates.Current, folder);
        languages = run.World.Kept.Add("languages").Add<LanguageManager>();
    }

    public void Dispose()
    {
        run.Dispose();
        Directory.Delete(folder, true);
    }

    Label Label(string key)
    {
        var label = new Label { Text = "as drawn" };
        var thing = new SceneObject(key);
        thing.Add(label);
        thing.Add(new Localize { localizationKey = key });
        run.World.Scene.Add(thing);
        return label;
    }

    [Theory]
    [InlineData("de-AT", LanguageType.German)]
    [InlineData("en-GB", LanguageType.English)]
    [InlineData("nl-NL", LanguageType.English)]
    [InlineData("zh-TW", LanguageType.English)]
    [InlineData("th-TH", LanguageType.English)]
    [InlineData("", LanguageType.English)]
    [InlineData("vi-VN", LanguageType.Vietnamese), InlineData("fr-CA", LanguageType.French), InlineData("it-IT", LanguageType.Italian)]
    [InlineData("id-ID", LanguageType.Indonesian), InlineData("ms-MY", LanguageType.Malaysia), InlineData("pt-BR", LanguageType.Portuguese)]
    [InlineData("pl-PL", LanguageType.Polish), InlineData("ko-KR", LanguageType.Korean), InlineData("ru-RU", LanguageType.Russian)]
    [InlineData("zh-CN", LanguageType.ChineseSimplified), InlineData("ja-JP", LanguageType.Japanese), InlineData("es-MX", LanguageType.Spanish)]
    public void The_first_run_takes_the_device_s_language_and_asks_once(string device, LanguageType language)
    {
        Device.Language = device;
        languages.InitLanguage();
        Assert.Equal(language, languages.selectedLanguage);
        Assert.Equal((int)language, Preferences.GetInt("SelectedLanguage"));
        Assert.False(languages.IsSelectedLanguage());
        run.World.Run(.6);
        Assert.True(languages.IsSelectedLanguage());
    }

    [Fact]
    public void A_chosen_language_comes_back()
    {
        Device.Language = "de";
        Preferences.SetInt("SelectedLanguage", (int)LanguageType.English);
        languages.SetLanguageSelected();
        languages.InitLanguage();
        Assert.Equal("Play\nnow", Localize.GetLocalizedString("play"));
        Assert.Equal("", Localize.GetLocalizedString("missing"));
    }

    [Fact]
    public void Labels_change_with_the_language()
    {
        var seen = Label("play");
        var unknown = Label("missing");
        var hidden = Label("play");
        hidden.Object.Active = false;
        Assert.Equal("as drawn", seen.Text);

        languages.SetLanguage(LanguageType.German);
        Assert.Equal(("Spielen", "as drawn", "as drawn"), (seen.Text, unknown.Text, hidden.Text));
        hidden.Object.Active = true;
        Assert.Equal("Spielen", hidden.Text);
        Assert.Equal("Spielen", Label("play").Text);
    }

    [Fact]
    public void Things_have_names_in_the_player_s_language()
    {
        languages.SetLanguage(LanguageType.German);
        Assert.Equal("Gold", UtilityGame.GetLocalizeFromType(TypeResources.Resources, 0));
        Assert.Equal("", UtilityGame.GetLocalizeFromType(TypeResources.Resources, 7));
        Assert.Equal("None", UtilityGame.GetMemberStringAndColor(TypePremiumUser.None));
        Assert.Empty(run.Lines);
        Assert.Equal("", UtilityGame.GetLocalizeFromType(TypeResources.Hero, 1));
        Assert.Equal("Null resource Hero", Assert.Single(run.Lines));
    }

    [Theory]
    [InlineData(200, 100, false, 100, 50)]
    [InlineData(50, 50, false, 50, 50)]
    [InlineData(50, 50, true, 100, 100)]
    [InlineData(30, 300, false, 10, 100)]
    public void Pictures_fit_into_their_box(int width, int height, bool fill, int shownWidth, int shownHeight)
    {
        var box = new Box(Vector2.Zero, new Vector2(width, height));
        var sprite = run.Add<Sprite>();
        sprite.Image = new SpriteImage { Name = "x", Size = box.Size, Origin = default, Painted = box, Page = 0, Pixels = box };
        sprite.SetNativeSizeUi(100, 100, fill);
        Assert.Equal(new Vector2(shownWidth, shownHeight), sprite.Size);
        if (fill) return;
        UtilityGame.FixSprite(sprite, 100, 100);
        Assert.Equal(new Vector2(shownWidth, shownHeight), sprite.Size);
        UtilityGame.FixSprite(sprite, -1, 25);
        Assert.Equal(25, sprite.Size.Y);
    }

    [Fact]
    public void Rates_are_thresholds()
    {
        List<RateItem> items = [new(3, 100), new(1, 10), new(2, 30)];
        var drawn = new int[4];
        for (var i = 0; i < 2000; i++) drawn[UtilityGame.GetRateId(items)]++;
        Assert.Equal([1, 2, 3], items.Select(item => item.idItem));
        Assert.Equal(0, drawn[0]);
        Assert.True(drawn[1] > 0 && drawn[1] < drawn[2] && drawn[2] < drawn[3]);
        Assert.Equal(0, UtilityGame.GetRateId([new(5, 0)]));
    }
}
