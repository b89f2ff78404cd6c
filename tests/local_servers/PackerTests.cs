/*
 * Checks when the packer makes a file, when it reuses one and when it has to make it anew. Its
 * recipe has two files: a stage that is made at once and a song that can wait. Making either of
 * them writes a line into `made`, from which the tests read what work was done. Several packers on
 * the same folders stand for programs that run one after another or side by side.
 */
using System.Text;
using LocalServers.Assets;

namespace Tests.LocalServers;

public sealed class PackerTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("packer-").FullName;
    readonly List<string> made = [];

    public void Dispose() => Directory.Delete(folder, recursive: true);

    sealed class Recipe(Func<IEnumerable<ContentFile>> files) : IRecipe
    {
        public IEnumerable<ContentFile> Files(ContentFolder content) => files();
    }

    /// <summary>
    /// The bytes are the same for each stamp, so it is the stamp alone that tells the packer of an
    /// edit.
    /// </summary>
    ContentFile File(string path, string stamp, bool canWait) => new(path, stamp, () =>
        {
            made.Add($"{path} {stamp}");
            return Encoding.UTF8.GetBytes("\"Songs/Long\"");
        }) { CanWait = canWait };

    Packer Packer(string song) =>
        new(
            Path.Combine(folder, "content"),
            Path.Combine(folder, "packed"),
            [new Recipe(() => [File("Stage.json", "1", canWait: false), File("Songs/Long.opus", song, canWait: true)])]
        );

    [Fact]
    public void What_takes_long_is_made_when_it_is_asked_for_and_only_once()
    {
        var first = Packer("slow");
        var manifest = first.Pack();
        Assert.Equal(["Stage.json 1"], made);
        Assert.Equal(["songs/long.ab"], first.Later);
        first.Make("songs/long.ab");

        // From here on the list shows only what the second packer makes, which must be nothing.
        made.Clear();
        var second = Packer("slow");
        Assert.Equal(manifest, second.Pack());
        Assert.Empty(second.Later);
        Assert.Empty(made);

        // Somebody edits the song while the game runs, and starts a second one.
        var changed = Packer("quick");
        Assert.NotEqual(manifest, changed.Pack());
        Assert.Equal(["songs/long.ab"], changed.Later);
        changed.Make("songs/long.ab");
        Assert.Equal(["Songs/Long.opus quick"], made);
        // The program that started before the edit still runs, so its file has to stay beside the
        // new one.
        Assert.True(System.IO.File.Exists(second.Find("songs/long.ab")));
        Assert.NotEqual(second.Find("songs/long.ab"), changed.Find("songs/long.ab"));
    }

    [Fact]
    public void What_a_power_cut_has_emptied_or_cut_off_is_made_anew()
    {
        var first = Packer("slow");
        first.Pack();
        first.MakeAll();
        Assert.Empty(first.Damaged);
        System.IO.File.WriteAllBytes(first.Find("stage.ab")!, []);
        using (var cut = new FileStream(first.Find("songs/long.ab")!, FileMode.Open))
            cut.SetLength(cut.Length - 1);
        made.Clear();

        var next = Packer("slow");
        next.Pack();
        Assert.Equal(["songs/long.ab", "stage.ab"], next.Damaged.Order());
        // Both files were damaged, but Pack makes only the stage; the song can wait and goes back
        // to Later.
        Assert.Equal(["Stage.json 1"], made);
        Assert.Equal(["songs/long.ab"], next.Later);
    }

    [Fact]
    public void Who_takes_an_edit_back_has_the_old_file_in_the_program_too()
    {
        var packed = Path.Combine(folder, "packed");
        void Pack(string sound) =>
            new Packer(
                Path.Combine(folder, "content"),
                packed,
                [new Recipe(() => [new("Tap.wav", sound, () => Encoding.UTF8.GetBytes(sound), IsBuiltIn: true)])]
            ).Pack();

        // The third round matters most: "soft" has been packed before, and must still replace
        // "loud".
        foreach (var sound in (string[])["soft", "loud", "soft"])
        {
            Pack(sound);
            Assert.Equal(sound, System.IO.File.ReadAllText(Path.Combine(packed, "built_in", "Tap.wav")));
        }
    }
}
