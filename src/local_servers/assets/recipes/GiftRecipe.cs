using Brevant.Net;
using Figures;
using Pictures;
using Pictures.Things;

namespace LocalServers.Assets.Recipes;

/// <summary>Yells as things of the stage: viewers throw them, and they stand there for a while.</summary>
sealed class GiftRecipe : IRecipe
{
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        content.Tables.Tables.GiftItemList.Select(gift =>
        {
            var path = $"Live/Track/Objects/{gift.Id:D7}";
            var cells = CellsOf(gift.ObjectSize);
            return ContentFile.Made(
                $"{path}.glb",
                typeof(Photo),
                () =>
                    GlbWriter.Bytes(
                        new Figures.Model(path, new()) { Shader = "Furniture" }.With(
                            "gift",
                            Shape(Gifts.Of(gift.Id) ?? Signs.Parcel(gift.Id), cells)
                        )
                    ),
                second: typeof(Solid),
                data: $"{cells} wide and high"
            );
        });

    /// <summary>Yells are modelled on a grid this many times as fine, since a yell fills the screen before it is thrown.</summary>
    const int Detail = 2;

    /// <summary>A yell is no higher than wide: performers stand behind it.</summary>
    static Mesh Shape(Part[] parts, int cells)
    {
        var model = new RoomModel(parts, Detail * cells, Detail * cells);
        var mesh = model.Build();
        var by = MathF.Min(1f / Detail, cells * RoomModel.Cell / model.Bounds.Size.Y);
        for (var i = 0; i < mesh.Points.Count; i++)
            mesh.Points[i] *= by;
        return mesh;
    }

    /// <summary>How wide the model is, in metres.</summary>
    public static float WidthOf(GiftItemObjectSize size) => CellsOf(size) / 4f;

    /// <summary>Fireworks, rain and the like also fill the whole stage: `Given/` and the gift's number names what they show there.</summary>
    public static bool FillsStage(GiftItem gift) => gift.EffectType > GiftEffectType.Nomal;

    /// <summary>How many quarters of a metre it is wide.</summary>
    static int CellsOf(GiftItemObjectSize size) =>
        size switch
        {
            GiftItemObjectSize.ExtraSmall => 1,
            GiftItemObjectSize.Small => 2,
            GiftItemObjectSize.Medium => 3,
            GiftItemObjectSize.Large => 5,
            _ => 7,
        };
}
