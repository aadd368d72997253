/*
 * Sends a small object graph through Pack and a memory stream and checks what survives: subclasses
 * in a list of their base type, nested lists, dictionaries and null. Pack.Read fills an object
 * that already exists, so whatever is not carried over keeps the value that object had.
 */
namespace Tavro.Tests;

public sealed class PackTests
{
    sealed class Shelf
    {
        public List<Skill> skills = [];
        public Dictionary<int, string[]> words = [];
        public Vector2Int? missing;
        /// <summary>
        /// Live keeps this field out of the stream: 1 is set before writing, yet the copy still has
        /// its own 7.
        /// </summary>
        [Live] public int opened = 7;
    }

    [Fact]
    public void A_tree_of_records_comes_back_as_it_was()
    {
        var shelf = new Shelf { words = { [3] = ["a", "b", "a"] }, opened = 1 };
        shelf.skills.AddRange([new SkillActive { Id = 4, Speed = 2.5f, GhostColor = new Colour(1, 0.5f, 0, 1) },
            new SkillPassive { TypeName = SkillTypeName.Health, DataLevel = [new DataSkillLevel { nextlv = 9 }] }]);
        using var stream = new MemoryStream();
        Pack.Write(stream, shelf);
        // Writing leaves the position at the end, so without this reset Read would find no bytes.
        stream.Position = 0;
        var copy = new Shelf();
        Pack.Read(stream, copy);

        var active = Assert.IsType<SkillActive>(copy.skills[0]);
        Assert.Equal((4, 2.5f, new Colour(1, 0.5f, 0, 1)), (active.Id, active.Speed, active.GhostColor));
        Assert.Equal((SkillTypeName.Health, 9), (copy.skills[1].TypeName, copy.skills[1].DataLevel[0].nextlv));
        Assert.Equal(["a", "b", "a"], copy.words[3]);
        Assert.Null(copy.missing);
        Assert.Equal(7, copy.opened);
    }

    [Fact]
    public void Tables_for_other_code_are_refused()
    {
        using var stream = new MemoryStream();
        Pack.Write(stream, new Shelf());
        stream.Position = 0;
        Assert.Contains("build them anew", Assert.Throws<InvalidDataException>(() => Pack.Read(stream, new HeroCollection())).Message);
    }
}
