using System.Diagnostics;

namespace Tavro.Tests;

public sealed class ScriptTests
{
    /// <summary>On such a machine dpkg-query fails although it has told of the others; the first start of all has to go on and install.</summary>
    [Fact]
    public void A_package_that_the_machine_has_never_heard_of_is_found_missing()
    {
        if (!File.Exists("/var/lib/dpkg/status")) return;
        var folder = Directory.CreateTempSubdirectory("tavro-script-");
        using var shell = Process.Start(new ProcessStartInfo("sh", ["-euc", $"""
            cd "{folder.FullName}"
            . "{Path.GetFullPath(Path.Combine(Content.DefaultFolder, "../../tools/setup.sh"))}"
            found=$(missing dpkg tavro-never-heard-of)
            echo "missing:$found"
            """]) { RedirectStandardOutput = true })!;
        Assert.Equal("missing: tavro-never-heard-of", shell.StandardOutput.ReadToEnd().Trim());
        folder.Delete(true);
    }
}
