namespace Tavro.Core;

/// <summary>Gives a world everything that the build made: templates, sounds, languages. Pictures come with the content itself.</summary>
public static class GameContent
{
    public static void Open(Content content)
    {
        TypeNames.Know(typeof(GameContent).Assembly);
        SoundFiles.Register(content, content.PathOf("sound"));
        Templates.Current = new Templates(content.PathOf("templates"), content);
        LanguageData.Register(Templates.Current, content.PathOf("texts"));
    }
}
