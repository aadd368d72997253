/*
 * Checks how Device opens pages and keeps its id, and how SystemLanguage reads a locale. The World
 * made for each test case is disposed after it, and no real browser is started because the test
 * puts its own function into Device.Browser.
 */
namespace Tavro.Engine.Tests;

public sealed class DeviceTests : IDisposable
{
    readonly World world = new();

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData("https://tavro.example/news?id=1", true)]
    [InlineData("http://tavro.example/", false)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("calculator", false)]
    public void Only_secure_pages_are_opened(string address, bool opens)
    {
        var opened = new List<Uri>();
        Device.Browser = page =>
        {
            opened.Add(page);
            return true;
        };
        Assert.Equal(opens, Device.OpenPage(address));
        Assert.Equal(opens ? 1 : 0, opened.Count);
    }

    /// <summary>
    /// The underscore becomes a hyphen, and what follows a dot or an at sign is dropped. The locale
    /// C names no language and gives English.
    /// </summary>
    [Theory]
    [InlineData("vi_VN.UTF-8", "vi-VN")]
    [InlineData("de_DE@euro", "de-DE")]
    [InlineData("C.UTF-8", "en")]
    [InlineData("ja", "ja")]
    public void The_systems_language_is_read_from_its_settings(string locale, string language) =>
        Assert.Equal(language, SystemLanguage.Read(locale));

    [Fact]
    public void An_installation_keeps_its_id_and_shares_it_with_no_other()
    {
        string[] folders = [.. Enumerable.Range(0, 2).Select(_ => Directory.CreateTempSubdirectory("tavro-device-").FullName)];
        // Each call starts and ends a World of its own, so an id that comes back the same must
        // have been read from the folder and not from memory.
        string IdIn(string folder)
        {
            using var game = new World();
            DataFolder.Open(folder);
            return Device.Id;
        }
        Assert.Equal(IdIn(folders[0]), IdIn(folders[0]));
        Assert.NotEqual(IdIn(folders[0]), IdIn(folders[1]));
        foreach (var folder in folders) Directory.Delete(folder, true);
    }
}
