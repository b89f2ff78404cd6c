using System.Globalization;
using Figures;
using LocalServers.Assets.Recipes.Stories.CutScenes;
using Pictures;
using Pictures.Things;

namespace LocalServers.Assets.Recipes.Stories;

/// <summary>What people hold while they talk: each thing once, and a place for it between each holder's hands.</summary>
static class StoryThings
{
    const string Folder = "Tutorial/Objects/";

    /// <summary>How wide or high things are, in metres.</summary>
    const float Size = .2f;
    static readonly Dictionary<string, float> Sizes = new()
    {
        ["Heap"] = 1.42f,
        ["Umbrella"] = .5f,
        ["Umbrellas"] = .5f,
        ["Bag"] = .42f,
        ["Rod"] = .8f,
        ["Bouquet"] = .28f,
        ["Flower"] = .24f,
        ["Phone"] = .26f,
        ["Light"] = .34f,
        ["Portrait"] = .28f,
        ["Tea"] = .28f,
        ["Parcel"] = .28f,
        ["Map"] = .27f,
        ["Slab"] = .24f,
        ["Ramune"] = .23f,
        ["Stamp"] = .22f,
        ["Boots"] = .22f,
        ["Pudding"] = .24f,
        ["Ticket"] = .14f,
        ["Watch"] = .14f,
        ["Pieces"] = .24f,
        ["Ribbon"] = .2f,
        ["BowTie"] = .2f,
        ["Hat"] = .4f,
        ["Screw"] = .12f,
    };

    /// <summary>What tells the post box and his family apart, with its place from the cap's lower edge.</summary>
    static readonly Dictionary<string, Vector3> Worn = new()
    {
        ["Ribbon"] = new(.15f, .2f, .12f),
        ["Hat"] = new(0, .25f, 0),
        ["BowTie"] = new(0, -.46f, .26f),
    };

    /// <summary>Things that are held by their lower end.</summary>
    static readonly string[] Tall = ["Ramune", "Bouquet", "Flower", "Leaf", "Pencils"];

    /// <summary>One fist above the other holds these; all else lies between two open hands.</summary>
    static readonly string[] Thin = ["Umbrella", "Umbrellas", "Rod", "Bag", "Bouquet", "Flower", "Leaf", "Pencils"];

    /// <summary>What lies in the right hand of whoever sings.</summary>
    public const string Microphone = "マイク";

    /// <summary>Whoever telephones holds it to the ear in one hand.</summary>
    public const string Phone = "電話";

    public static IEnumerable<string> Names => Props.All.Keys;

    public static bool Knows(string thing) => Props.All.ContainsKey(thing);

    /// <summary>The move by which performers hold the thing while they do nothing else.</summary>
    public static string MoveFor(string thing) => Thin.Contains(FileOf(thing)) ? "grip" : "read";

    /// <summary>The holder is part of the name: two people may hold the same thing.</summary>
    public static string NameOf(StoryPerson who, string thing) => $"{FileOf(thing)}_{who.Code}";

    /// <summary>The thing as somebody holds it.</summary>
    public static string PathOf(StoryPerson who, string thing) => Folder + NameOf(who, thing);

    /// <summary>The thing alone, which stands on the ground.</summary>
    public static CutSceneModel ModelOf(string thing)
    {
        var (file, make) = Props.All[thing];
        var size = new RoomModel(make(), 4, 4).Bounds.Size;
        return new(PathOf(file), SizeOf(file), SizeOf(file) / 2 * MathF.Min(1, size.Y / size.X));
    }

    static string FileOf(string thing) => thing == Microphone ? nameof(Microphone) : Props.All[thing].File;

    public static IEnumerable<ContentFile> Files(IEnumerable<(StoryPerson Who, string Thing)> held) =>
        [
            .. Props.All.Values.Select(thing => Model(thing.File, thing.Make)),
            .. held.Select(one =>
                one.Thing switch
                {
                    Microphone => Grasped(one.Who, one.Thing, "Things/microphone"),
                    // The phone lies along the fingers, before them, so that no hair hides it.
                    Phone => Grasped(one.Who, one.Thing, PathOf(FileOf(one.Thing)), ".03 .01 -.045"),
                    _ => Held(one.Who, FileOf(one.Thing)),
                }
            ),
        ];

    static ContentFile Grasped(StoryPerson who, string thing, string model, string place = "0 0 0") =>
        ContentFile.Text(
            $"{Folder}{NameOf(who, thing)}.xml",
            $"<HeldThing Hand=\"bone_hand_r\" From=\"0\" IsGrasped=\"true\"><Copy of=\"{model}\" LocalPosition=\"{place}\"/></HeldThing>"
        );

    static ContentFile Held(StoryPerson who, string file)
    {
        // The joint, how high it is when it holds something, and where that lies from there.
        var up =
            file == "Bag" ? SizeOf(file) * -.43f
            : file is "Umbrella" or "Umbrellas" ? .11f
            // Its upper edge stays below the reader's mouth.
            : file == "Ledger" ? -.03f
            // The robot's things stand on his hands.
            : Tall.Contains(file) || who.Code == StoryPerson.Robot ? SizeOf(file) * .3f
            : .03f;
        var (hand, from, place) = who.Code switch
        {
            StoryPerson.Robot => ("j_hand", .42f, new Vector3(0, up, .03f)),
            StoryPerson.PostBox => ("Cap", 0, Worn.GetValueOrDefault(file)),
            _ when file == "Heap" => ("bone_spine02", 0, new Vector3(0, -.6f, 0)),
            _ => ("bone_hand", .74f, new Vector3(0, up, .03f)),
        };
        return ContentFile.Text(
            $"{Folder}{file}_{who.Code}.xml",
            string.Create(
                CultureInfo.InvariantCulture,
                $"<HeldThing Hand=\"{hand}\" From=\"{from}\" Place=\"{place.X:0.###} {place.Y:0.###} {place.Z:0.###}\"><Copy of=\"{PathOf(file)}\"/></HeldThing>"
            )
        );
    }

    static float SizeOf(string file) => Sizes.GetValueOrDefault(file, Size);

    public static string PathOf(string file) => $"{Folder}Thing{file}";

    static ContentFile Model(string file, Func<Part[]> make) =>
        ContentFile.Made(
            $"{PathOf(file)}.glb",
            typeof(Photo),
            () =>
            {
                var mesh = new RoomModel(make(), 4, 4).Build();
                var (low, high) = (mesh.Points.Aggregate(Vector3.Min), mesh.Points.Aggregate(Vector3.Max));
                var by = SizeOf(file) / MathF.Max(high.X - low.X, high.Y - low.Y);
                for (var i = 0; i < mesh.Points.Count; i++)
                    mesh.Points[i] = (mesh.Points[i] - (low + high) / 2) * by;
                return GlbWriter.Bytes(
                    new Figures.Model(PathOf(file), new()) { Shader = "Furniture" }.With("thing", mesh)
                );
            },
            second: typeof(StoryThings)
        );
}
