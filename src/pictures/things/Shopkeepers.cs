using static Pictures.Kit;

namespace Pictures.Things;

/// The keepers of the town's shops as whole figures, in aprons. They move with the clips of the performers.
static class Shopkeepers
{
    /// By the kind of their shop, from 1 on, with the colour of the apron.
    static readonly (Look Look, uint Apron)[] keepers =
    [
        (Townsfolk.NightSister, 0x2E3A6B),
        (Townsfolk.Postmistress, Red),
        (Townsfolk.Arcade, Blue),
        (Townsfolk.Hardware, 0xA5673F),
        (Townsfolk.Garage, Ink),
        (Townsfolk.Roulette, Red),
        (Townsfolk.OddsAndEnds, Leaf),
    ];

    public static int Count => keepers.Length;

    public static byte[] File(string name, int kind)
    {
        var (look, apron) = keepers[kind - 1];
        var model = new Figures.Model(name, Performer.Skeleton);
        foreach (var (part, mesh) in Performer.Shapes(9, Dressed(look, apron)).Take(3).SelectMany(file => file.Meshes))
            model.With(part, mesh);
        return GlbWriter.Bytes(model);
    }

    /// What they wear in portraits ends at the waist, and what they have on their heads hangs on no joint there.
    static Look Dressed(Look look, uint apron) =>
        look with
        {
            Hair = [.. look.Hair.Select(part => part.Joint == "" && part.Solid.Limbs.Count == 0 ? part with { Joint = "bone_acc" } : part)],
            Outfits = [[.. look.Outfits[0], .. Wardrobe.Trousers(Ink, apron, .070f), .. Apron(apron)]],
        };

    static Part[] Apron(uint colour) =>
    [
        new(
            Shape
                .Ellipsoid(.118f, .200f, .112f)
                .At(0, .690f, 0)
                .Within(Shape.Box(.080f, .150f, .100f, .02f).At(0, .690f, .090f), .01f)
                .On("bone_spine01"),
            new Paint(colour, .2f)
        ),
    ];
}
