using System.Runtime.InteropServices;
using Tavro.Desktop;
using Tavro.Engine;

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
var content = new Content(Content.DefaultFolder);
TextLayout.Icons = name => content.Find<SpriteImage>($"interface/icons/{name}");
try
{
    if (!Samples.Start(options.Show, world, content))
    {
        Console.Error.WriteLine($"There is no '{options.Show}' to show, only {string.Join(", ", Samples.Names)}.");
        return 2;
    }
    if (options.Shot is { } file)
    {
        // A broken scene must not pass for a good picture, so nothing catches its failures.
        world.Run(options.After);
        Darkroom.Only.Take(world, content, options.Width, options.Height).Save(file);
        return 0;
    }
    Failures.Reported = failure => Console.Error.WriteLine(failure);
    using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
    using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
    using var window = NoDisplayException.Guard(() => new PlayWindow(world, content, options.Width, options.Height));
    NoDisplayException.ThrowIfUnseen();
    window.Run();
    return 0;
}
catch (NoDisplayException failure)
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
