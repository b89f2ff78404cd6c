using static Pictures.Kit;

namespace Pictures.Things;

/// <summary>The keepers of the town's shops as whole figures. They move with the clips of the performers.</summary>
static class Shopkeepers
{
    /// <summary>The keepers by the kind of their shop, from 1 on.</summary>
    static readonly Look[] keepers =
    [
        Townsfolk.NightSister,
        Townsfolk.Postmistress,
        Townsfolk.Arcade,
        Townsfolk.Hardware,
        Townsfolk.Garage,
        Townsfolk.Roulette,
        Townsfolk.OddsAndEnds,
    ];

    public static int Count => keepers.Length;

    public static byte[] File(string name, int kind)
    {
        var model = new Figures.Model(name, Performer.Skeleton);
        foreach (var file in Performer.Shapes(kind, Dressed(keepers[kind - 1])))
        foreach (var (part, mesh) in file.Meshes)
            model.With(part, mesh);
        return GlbWriter.Bytes(model);
    }

    /// <summary>Completes a portrait to a whole figure: it gets trousers, and what is worn on the head gets a joint.</summary>
    static Look Dressed(Look look) =>
        look with
        {
            Hair = [.. look.Hair.Select(part => part is Moulded ? part with { Joint = "bone_acc" } : part)],
            Outfits =
            [
                [.. look.Outfits[0], .. Wardrobe.Trousers(Ink, White, .070f)],
            ],
        };
}
