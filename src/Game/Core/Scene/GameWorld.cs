namespace Tavro.Core;

/// <summary>Gives a new world what every scene of the game counts on: its content, its names and keys, its order of drawing, the interface's camera.</summary>
public static class GameWorld
{
    const string Interface = GameLayers.Interface;

    static readonly Colour Gain = Colour.Parse("#8dd070"), Loss = Colour.Parse("#ff8a8a");

    static GameWorld() => TypeNames.Know(typeof(GameWorld).Assembly);

    public static void Prepare(World world, Content content)
    {
        content.Register(name => ReadAll(content, "interface/clips.txt", Clip.Read).GetValueOrDefault(name));
        content.Register(name => ReadAll(content, "interface/looks.txt", LabelLook.Read).GetValueOrDefault(name));
        content.Register(drawing => MapRoad.Load(content, drawing));
        SoundFiles.Register(content, content.PathOf("sound"));
        Templates.Current = new Templates(content.PathOf("templates"), content);
        LanguageData.Register(Templates.Current, content.PathOf("texts"));
        // Of a game that was copied by half the title tells.
        TextLayout.WholeWords = content.PathOf("texts/words/Thai.txt") is var words && File.Exists(words) ? File.ReadAllLines(words) : [];
        TextLayout.Icons = name =>
            content.Find<SpriteImage>("interface/icons/" + (name == "pumpkin" ? FestivalCoin.PictureOf(PictureOf(name)) : PictureOf(name)));
        TextLayout.Inks = InkOf;
        SortingLayers.Order = ["Sky", "Default", "Front", Interface];
        Vocabulary.Declare(NameKind.SortingLayer, SortingLayers.Order);
        Vocabulary.Declare(NameKind.Tag, ConstantsOf(typeof(Tags)));
        Vocabulary.Declare(NameKind.Layer, ConstantsOf(typeof(GameLayers)));
        Vocabulary.Declare(NameKind.Action, [Input.Left, Input.Right, Input.Up, Input.Down, .. ConstantsOf(typeof(Actions))]);
        GameLayers.Separate();
        Actions.BindKeys();
        world.Kept.Add("interface camera").Add(new Camera { HalfHeight = 1, Order = 10, Sees = Interface });
    }

    static IEnumerable<string> ConstantsOf(Type names) => names.GetFields().Select(static field => (string)field.GetRawConstantValue()!);

    /// <summary>Texts call some icons by other names than their drawings have.</summary>
    internal static string PictureOf(string symbol) => symbol switch
    {
        "ladderpoint" => "ladder-point",
        "pumpkin" => "event-coin",
        _ => symbol,
    };

    /// <summary>Many texts name the red and green of a signal lamp, which glare in the game's dusk: they get the soft ones that all else has.</summary>
    static Colour InkOf(Colour written) => written switch
    {
        { R: < .35f, G: > .9f, B: < .45f } => Gain,
        { R: > .95f, G: < .2f, B: < .2f } => Loss,
        _ => written,
    };

    static Dictionary<string, T> ReadAll<T>(Content content, string file, Func<string, string, Dictionary<string, T>> read) =>
        read(file, File.ReadAllText(content.PathOf(file)));

    /// <summary>The ground of a scene's widgets.</summary>
    public static SceneObject AddScreen(SceneObject scene)
    {
        var screen = new SceneObject("screen") { Layer = Layers.Of(Interface) };
        screen.Add<ScreenRoot>();
        return scene.Add(screen);
    }

    /// <summary>The camera that sees the battlefield and everything on it.</summary>
    public static SceneObject AddCamera(SceneObject scene)
    {
        var eye = new SceneObject("camera") { LocalPosition = new(0, 2.3f, 0) };
        eye.Add(new Camera { Mask = ~Layers.Mask(Interface) });
        return scene.Add(eye);
    }
}
