/*
 * Checks bundles from packing to unloading. Pack writes named texts into a bundle in memory, and
 * the tests open those bytes from memory, a file or a stream, then load assets by name and compare
 * them. Medal, Ribbon and Prize are the records that the packed JSON describes. The engine
 * supplies a temporary folder and the frames that the later loads need to finish, which Wait
 * steps.
 */
using System.IO.Hashing;
using System.Text;

namespace Tests.Engine.Assets;

[Collection("engine")]
public sealed class BundleTests : IDisposable
{
    readonly BareEngine engine = new();

    public void Dispose() => engine.Dispose();

    public abstract class Prize : DataAsset
    {
        public int Points;
    }

    public sealed class Medal : Prize
    {
        public Color m_Color;
        public List<Ribbon> Ribbons = [];
        public TextAsset? Story;
        /// <summary>
        /// Counts the calls of OnLoaded: each adds the number of ribbons, so two ribbons give "2"
        /// after loading and "22" in a copy, which takes over the text and is told again.
        /// </summary>
        public string Told = "";

        protected override void OnLoaded() => Told += Ribbons.Count;
    }

    [Serializable]
    public sealed class Ribbon
    {
        public Vector2 Size { get; set; }
        public LogKind[] Kinds = [];
    }

    static byte[] Pack(params (string File, string Text)[] files)
    {
        var writer = new BundleWriter("prizes");
        foreach (var (file, text) in files)
            writer.Add(file, Encoding.UTF8.GetBytes(text));
        var stream = new MemoryStream();
        writer.Save(stream);
        return stream.ToArray();
    }

    /// <summary>
    /// Shared by the tests, so it must not be changed. The misspelt Pointz is meant: the broken
    /// record is still listed by name and fails only when it is loaded.
    /// </summary>
    static readonly byte[] Packed = Pack(
        (
            "Prizes/Gold.json",
            """
            {
                "$type": "Medal", "Points": 5, "m_Color": "#FF0000", "Story": "Prizes/Story",
                "Ribbons": [{ "Size": [2, 3], "Kinds": ["Info", "Error"] }, { "Size": "4" }]
            }
            """
        ),
        ("Prizes/Story.txt", new string('長', 200_000)),
        ("App/Scenes/Hall.xml", "<?xml version=\"1.0\"?>\n<Scene/>"),
        ("Prizes/Broken.json", """{ "$type": "Medal", "Pointz": 5 }""")
    );

    /// <summary>
    /// Steps a single frame, in which the loading must end. The result is null where nothing could
    /// be loaded.
    /// </summary>
    T? Wait<T>(Pending<T> pending)
    {
        engine.Step();
        Assert.True(pending.IsDone);
        return pending.Result;
    }

    [Fact]
    public void A_record_loads_by_any_form_of_its_name_with_what_it_refers_to()
    {
        var bundle = Bundle.FromMemory(Packed)!;
        Assert.Equal(
            ("prizes", "Prizes/Gold Prizes/Story Prizes/Broken", "App/Scenes/Hall"),
            (bundle.Name, string.Join(" ", bundle.AssetNames), string.Join(" ", bundle.SceneNames))
        );
        // The name needs neither folder, ending nor capitals. Asked for as a Prize, the record
        // becomes the Medal that its $type names.
        var medal = (Medal)bundle.Load<Prize>("gold")!;
        Assert.Equal(
            (5, new Color(1, 0, 0), 200_000, "2"),
            (medal.Points, medal.m_Color, medal.Story!.Text.Length, medal.Told)
        );
        // A list gives x and y by turns, while the lone "4" fills both.
        Assert.Equal((new Vector2(2, 3), new Vector2(4, 4)), (medal.Ribbons[0].Size, medal.Ribbons[1].Size));
        Assert.Equal([LogKind.Info, LogKind.Error], medal.Ribbons[0].Kinds);
        // The full path leads to the object already loaded, not to a second one.
        Assert.Same(medal, Wait(bundle.LoadLater("Prizes/Gold.json", typeof(Medal))));
        Assert.Null(bundle.Load<TextAsset>("silver"));
        Assert.Contains(
            "Prizes/Broken.json: Medal has no Pointz",
            Assert.Throws<InvalidDataException>(() => bundle.Load<Prize>("broken")).Message
        );

        // The copy has ribbons of its own, so changing one leaves the first medal's at (2, 3), but
        // it shares the Story asset.
        var copy = (Medal)medal.Copy();
        copy.Ribbons[0].Size = default;
        Assert.Equal((new Vector2(2, 3), 5, "22"), (medal.Ribbons[0].Size, copy.Points, copy.Told));
        Assert.Same(medal.Story, copy.Story);
    }

    [Fact]
    public void What_was_loaded_goes_with_the_bundle_or_stays()
    {
        Bundle first = Bundle.FromMemory(Packed)!,
            second = Bundle.FromMemory(Packed)!;
        TextAsset kept = first.Load<TextAsset>("story")!,
            gone = second.Load<TextAsset>("story")!;
        // Both bundles come from the same bytes, yet each has its own assets: unloading one with
        // its assets doesn't touch what the other gave out.
        first.Unload(assetsToo: false);
        second.Unload(assetsToo: true);
        Assert.Equal((true, false), (kept.Exists(), gone.Exists()));
    }

    /// <summary>A large file is read as its assets are asked for, a small one at once.</summary>
    [Theory]
    [InlineData(10)]
    [InlineData(100_000)]
    public void A_file_or_stream_is_checked_from_the_offset_on(int size)
    {
        // Random bytes can't be packed small, so the size given decides how large the file gets.
        // The fixed seed keeps it the same in each run.
        var noise = new byte[size];
        new Random(1).NextBytes(noise);
        var packed = Pack(("a.txt", "text"), ("b.txt", Convert.ToBase64String(noise)));
        var path = Path.Combine(engine.DataFolder, "some.ab");
        // Three foreign bytes come first. The checksum covers only what follows them, so the
        // offset of 3 must be right for it to match.
        File.WriteAllBytes(path, [1, 2, 3, .. packed]);
        var checksum = Crc32.HashToUInt32(packed);

        Assert.Equal("text", Bundle.FromFile(path, checksum, 3)!.Load<TextAsset>("a")!.Text);
        // With 0 for the checksum the bundle opens without a match.
        Assert.Equal("text", Wait(Bundle.FromFileLater(path, 0, 3))!.Load<TextAsset>("a")!.Text);
        Stream stream = File.OpenRead(path);
        // No offset is passed for a stream: the bundle begins where the stream stands.
        stream.Position = 3;
        var fromStream = Wait(Bundle.FromStreamLater(stream, checksum))!;
        Assert.Equal(Convert.ToBase64String(noise), fromStream.Load<TextAsset>("b")!.Text);
        // The bundle owns the stream by now and closes it when unloaded.
        fromStream.Unload(true);
        Assert.False(stream.CanRead);

        Assert.Null(Bundle.FromFile(path, checksum + 1, 3));
        // Without the offset the three foreign bytes are counted in, so the checksum differs. The
        // later form keeps the reason in Error, beside a null result.
        var damaged = Bundle.FromFileLater(path, checksum);
        Assert.Null(Wait(damaged));
        Assert.Contains("checksum", damaged.Error!.Message);
    }

    [Fact]
    public void Damaged_and_missing_files_are_none()
    {
        Assert.Null(Bundle.FromFile(Path.Combine(engine.DataFolder, "missing.ab")));
        Assert.Null(Bundle.FromMemory([]));
        // Cuts the bundle after 1, 8, 15 bytes and so on; no cut may throw or give a bundle.
        for (var length = 1; length < Packed.Length; length += 7)
            Assert.Null(Bundle.FromMemory(Packed[..length]));
    }

    [Fact]
    public void What_nobody_holds_is_freed()
    {
        var bundle = Bundle.FromMemory(Packed)!;
        var held = bundle.Load<TextAsset>("story");
        // Only the number comes back, so nothing here holds the medal. The story stays, because
        // held is still used below.
        var lost = LoadAndForget(bundle);
        var freeing = BuiltIn.FreeUnused();
        engine.Step(2);
        Assert.True(freeing.IsDone);
        Assert.Same(held, bundle.Load<TextAsset>("story"));
        // A new number shows that the medal was freed and loaded afresh.
        Assert.NotEqual(lost, bundle.Load<Medal>("gold")!.AssetId);
    }

    /// <summary>
    /// Not inlined, so that the reference to the medal ends with this call and can't linger in the
    /// test's own frame, where it would keep the medal from being freed.
    /// </summary>
    [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
    static int LoadAndForget(Bundle bundle) => bundle.Load<Medal>("gold")!.AssetId;
}
