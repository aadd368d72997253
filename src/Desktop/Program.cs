using System.Runtime.InteropServices;
using Tavro.Desktop;
using Tavro.DevTools;
using Tavro.Engine;
using Tavro.GameServer;
using Tavro.Platform;

Options options;
try
{
    options = Options.Read(args);
}
catch (FormatException mistake)
{
    Console.Error.WriteLine($"{mistake.Message}\n{Options.Usage}");
    return 2;
}

using var world = new World();
try
{
    // Who only looks at something must not touch the player's saves.
    if (options.Data is not null || options.Show is null) DataFolder.Open(options.Data ?? DataFolder.Usual("Tavro"));
    var content = new Content(Content.DefaultFolder);
    Stage.Prepare(world, content);
    var gallery = new Gallery(world, content);
    if (!gallery.Show(options.Show is null or "gallery" ? "" : options.Show))
    {
        Console.Error.WriteLine($"There is no '{options.Show}' to show; --show gallery opens what there is.");
        return 2;
    }
    if (new Photographer(world, content, options).Work()) return 0;

    Failures.Reported = failure => Console.Error.WriteLine(failure);
    Device.Browser = SystemBrowser.Open;
    using var sound = SoundDevice.Open(SoundMixer.Current);
    using var server = DataFolder.Path is { } saves && ServerSettings.Read(saves).NeedsLocalServer ? LocalServer.Start(saves) : null;
    using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
    using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
    using var window = NoDisplayException.Guard(() => new PlayWindow(world, content, options.Width, options.Height));
    window.Run();
    return 0;
}
catch (Exception failure) when (failure is NoDisplayException or StorageError or TemplateError)
{
    Console.Error.WriteLine(failure.Message);
    return 1;
}

void Quit(PosixSignalContext signal)
{
    // The world ends itself after its running step, so nothing is left half saved.
    signal.Cancel = true;
    world.Post(Host.Quit);
}
