using System.Collections;
using Brevant.Net;
using Brevant.Share.UserRoom;
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

// Looks: one material for all tiles, and one for each of the four sides on which walls stand.
public partial class MyRoomFloorGenerator<T>
{
    const int Sides = 4;
    const string MaterialPath = "MyRoom/Decoration/Material/{0}";

    readonly Vector3[] WallPosition = [Vector3.UnitZ, Vector3.UnitX, -Vector3.UnitZ, -Vector3.UnitX];
    readonly Vector3[] WallRotation = [new(0, 180, 0), new(0, -90, 0), default, new(0, 90, 0)];
    readonly List<Renderer> m_TileRenderer = [];
    readonly List<Renderer>[] m_WallRenderer =
    [
        [],
        [],
        [],
        [],
    ];
    readonly Material?[] m_WallMaterial = new Material?[Sides];
    readonly ObjectTransparent?[] m_WallTransparent = new ObjectTransparent?[Sides];
    Material? m_TileMaterial;

    /// <summary>One for each side of the room: it fades all walls of that side.</summary>
    public ObjectTransparent?[] WallTransparent => m_WallTransparent;

    public IEnumerator SetupDecoration(UserMyRoomDecorationSet decorations)
    {
        var floor = LoadMaterial(decorations.Floor.MyRoomDecorationId);
        var wallpaper = LoadMaterial(decorations.Wallpaper.MyRoomDecorationId);
        yield return floor.WaitForCompletion();
        yield return wallpaper.WaitForCompletion();
        ChangeTileMaterial(floor.Value);
        ChangeWallMaterial(wallpaper.Value);
        TileDecoration = decorations.Floor.MyRoomDecoration;
        WallDecoration = decorations.Wallpaper.MyRoomDecoration;
    }

    /// <summary>What it shows stays with the floor.</summary>
    public IFuture<Material> LoadMaterial(uint decoration) =>
        ResourceManager
            .I.Load<Material>(string.Format(MaterialPath, decoration))
            .AddOwner(m_RootObject.Transform)
            .ToFuture();

    public void ChangeTileMaterial(Material material)
    {
        var last = m_TileMaterial;
        m_TileMaterial = new Material(material);
        foreach (var tile in m_TileRenderer)
            tile.Material = m_TileMaterial;
        last?.Free();
    }

    public void ChangeWallMaterial(Material material)
    {
        for (var side = 0; side < Sides; side++)
        {
            var last = m_WallMaterial[side];
            m_WallMaterial[side] = new Material(material);
            foreach (var wall in m_WallRenderer[side])
                wall.Material = m_WallMaterial[side];
            if (last is null)
                continue;
            ObjectTransparentBase.DisposeMaterial(last);
            m_WallTransparent[side]?.ChangeRenderer(m_WallRenderer[side]);
            last.Free();
        }
    }

    /// <summary>A wall is as long as its block, and its ends depend on how the walls beside it go on.</summary>
    public void SetupWall(int x, int y, int side, bool isEnable)
    {
        if (!isEnable)
        {
            m_FloorInstance[x, y].RemoveWall(side);
            return;
        }
        var (outX, outY) = MyRoomUtility.RotateVector((0, 1), side);
        m_FloorInstance[x, y].CreateWall(side, 3 * End((-1, 0)) + End((1, 0)));

        // The wall meets another one from outside, continues straight, or turns the corner.
        int End(FloorCell along)
        {
            var (dx, dy) = MyRoomUtility.RotateVector(along, side);
            return IsOpenFloor(x + dx + outX, y + dy + outY) ? 0
                : IsOpenFloor(x + dx, y + dy) ? 1
                : 2;
        }
    }

    /// <summary>Creates an invisible wall for each side of the room. Its direction to the camera decides whether the walls of that side fade.</summary>
    public void CreateReferenceWall()
    {
        for (var side = 0; side < Sides; side++)
        {
            var wall = CreateWallObject(m_RootObject.Transform, side, 0);
            wall.SetParent(m_RootObject, keepWorldPlace: true);
            wall.SetLayer(Layer.Hide, true);
            var transparent = ObjectTransparent.Create(
                new()
                {
                    obj = wall,
                    rendererList = m_WallRenderer[side],
                    onView = m_Param.OnView,
                }
            );
            transparent.SetOnAlphaChangeReceiveShadow();
            m_WallTransparent[side] = transparent;
        }
    }

    /// <summary>Returns whether this view shows the walls of that side from inside.</summary>
    public bool IsFacing(int side, Vector3 view) => Vector3.Dot(view, -WallPosition[side]) < 0;

    void AddTile(Renderer tile)
    {
        tile.Material = m_TileMaterial;
        m_TileRenderer.Add(tile);
    }

    SceneObject CreateWallObject(Transform block, int side, int shape)
    {
        var wall = m_WallPrefab[shape].Copy(m_WallRoot);
        wall.SetLayer(m_Param.WallLayer, true);
        var reach = Setting.GridVolume * (Setting.BlockPerGrid / 2);
        wall.Transform.Position = block.Position + block.DirectionToWorld(WallPosition[side] * reach);
        wall.Transform.Rotation = block.Rotation * Rotations.FromAngles(WallRotation[side]);
        var renderer = wall.GetInChildren<Renderer>()!;
        renderer.Material = m_WallMaterial[side];
        renderer.CastsShadow = false;
        m_WallRenderer[side].Add(renderer);
        return wall;
    }

    void RemoveWallObject(SceneObject wall, int side)
    {
        m_WallRenderer[side].Remove(wall.GetInChildren<Renderer>(true)!);
        wall.Destroy();
    }

    void DisposeMaterials()
    {
        m_TileRenderer.Clear();
        m_TileMaterial?.Free();
        for (var side = 0; side < Sides; side++)
        {
            m_WallRenderer[side].Clear();
            m_WallMaterial[side]?.Free();
        }
    }
}
