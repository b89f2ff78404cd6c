/*
 * Turns two tables into the files that rooms load. Piece yields a picture and a template for each
 * object, and two models of different fineness unless it is an actor. Decoration gives each
 * wallpaper or floor an icon, a material and the texture that the material names. Template and
 * ModelFile must agree on the model's path, since the template refers to it by name.
 */
using System.Globalization;
using System.Text;
using Brevant;
using Brevant.Net;
using Figures;
using LocalServers.Tables;
using Pictures;
using Pictures.Things;

namespace LocalServers.Assets.Recipes;

/// <summary>What rooms and their shop load: a picture, a model and a template for each piece of furniture, a picture and a material for each wallpaper and floor.</summary>
sealed class FurnitureRecipe : IRecipe
{
    const string TemplatePath = "Live/Track/Objects/MyRoom/",
        ModelPath = "MyRoom/Object/Model/",
        MaterialPath = "MyRoom/Decoration/Material/",
        TexturePath = "MyRoom/Decoration/Texture/";

    /// <summary>Smaller ones would be hard to hit with a finger.</summary>
    const float SmallestTouch = .5f;

    /// <summary>In metres.</summary>
    const float RugHeight = .005f;
    const int PictureSize = 160;

    /// <summary>The sun makes walls and floors lighter than their pictures, floors above all.</summary>
    const string WallTone = "#F4F4F4",
        FloorTone = "#E2E2E2";

    public IEnumerable<ContentFile> Files(ContentFolder content)
    {
        var tables = content.Tables.Tables;
        return [.. tables.MyRoomObjectList.SelectMany(Piece), .. tables.MyRoomDecorationList.SelectMany(Decoration)];
    }

    /// <summary>
    /// The picture and the template come before the early end, so an actor has them too. It gets no
    /// model, and Template must leave out the copy for the same pieces, or it would name a file
    /// that is not made.
    /// </summary>
    static IEnumerable<ContentFile> Piece(MyRoomObject piece)
    {
        string model = ModelPath + piece.MyRoomObjectId,
            size = $"{piece.Category}{piece.Width}x{piece.Depth}";
        yield return ContentFile.Made(
            $"{new UserMyRoomObject { MyRoomObjectId = piece.MyRoomObjectId }.AssetPath}.png",
            typeof(Photo),
            () => Prints.Photo(RoomShop.DrawingOf(piece), PictureSize),
            data: piece.Color
        );
        yield return ContentFile.Made(
            $"{TemplatePath}{piece.MyRoomObjectId}.xml",
            typeof(Photo),
            () => Template(piece, model),
            data: size
        );
        if (piece.IsActor)
            yield break;
        yield return ModelFile(model, piece, size, corners: 1);
        // The same piece again under the path that the capture model asks for, with 3 for the
        // corners instead of 1.
        yield return ModelFile(
            string.Format(CultureInfo.InvariantCulture, MyRoomCaptureModel.FinePath, piece.MyRoomObjectId),
            piece,
            size,
            corners: 3
        );
    }

    static ContentFile ModelFile(string path, MyRoomObject piece, string size, float corners) =>
        ContentFile.Made(
            $"{path}.glb",
            typeof(Photo),
            () =>
                GlbWriter.Bytes(
                    new Figures.Model(path, new()) { Shader = "Furniture" }.With(
                        "piece",
                        MeshOf(piece, RoomShop.ModelOf(piece, corners))
                    )
                ),
            second: typeof(Solid),
            data: piece.Color + size + (piece.IsRug ? $" {RugHeight}" : "")
        );

    /// <summary>Rugs are so flat that feet stand on them, not in them.</summary>
    static Figures.Mesh MeshOf(MyRoomObject piece, RoomModel model)
    {
        var mesh = model.Build();
        // Only heights are scaled, so that the highest point comes to RugHeight: a rug .02 high is
        // multiplied by .25. The model must be higher than zero, as its top is the divisor.
        if (piece.IsRug)
            for (var i = 0; i < mesh.Points.Count; i++)
                mesh.Points[i] *= new Vector3(1, RugHeight / model.Bounds.Max.Y, 1);
        return mesh;
    }

    /// <summary>Where the robot stands the template is empty.</summary>
    static byte[] Template(MyRoomObject piece, string model)
    {
        var box = RoomShop.ModelOf(piece).Bounds;
        // Each side is raised on its own to the smallest touch and never lowered. A rug may stay
        // flat and a thing on the wall may stay thin.
        Vector3 size = Vector3.Max(
                box.Size,
                new Vector3(SmallestTouch, piece.IsRug ? 0 : SmallestTouch, piece.IsWall ? 0 : SmallestTouch)
            ),
            middle = (box.Min + box.Max) / 2;
        // A box that grew must still stand on the floor. For a piece .2 high the box is .5, and
        // its middle moves from .1 to .25. Around the old middle it would reach .15 below the
        // floor. Things on the wall keep the middle of their model.
        if (!piece.IsWall)
            middle.Y = size.Y / 2;
        return Encoding.UTF8.GetBytes(
            string.Create(
                CultureInfo.InvariantCulture,
                $"""<Transform with="BoxCollider" BoxCollider.Size="{size.X:0.###} {size.Y:0.###} {size.Z:0.###}" BoxCollider.Center="0 {middle.Y:0.###} {middle.Z:0.###}">{(piece.IsActor ? "" : $"""<Copy of="{model}"/>""")}</Transform>"""
            )
        );
    }

    static IEnumerable<ContentFile> Decoration(MyRoomDecoration decoration)
    {
        var id = (int)decoration.MyRoomDecorationId;
        var isFloor = decoration.Type == MyRoomDecorationType.Floor;
        // The material finds its texture by the path of the third file, so both must keep the same
        // id. Floors and walls differ in pattern and in tone.
        return
        [
            ContentFile.Text(
                $"{CommonItem.GetItemIconExternalPath(CommonItemType.MyRoomDecoration, id, 0)}.svg",
                Patterns.Picture(id, isFloor)
            ),
            ContentFile.Text(
                $"{MaterialPath}{id}.json",
                $$"""{ "Shader": "Room", "_MainTex": "{{TexturePath}}{{id}}", "_Color": "{{(isFloor ? FloorTone : WallTone)}}" }"""
            ),
            ContentFile.Text($"{TexturePath}{id}.svg", Patterns.Tile(id, isFloor)),
        ];
    }
}
