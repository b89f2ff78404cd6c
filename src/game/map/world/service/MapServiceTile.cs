/*
 * Keeps one tile from its request to its removal. `Start` prepares the data on a pool thread;
 * `MapService` then runs `Steps` on its frames and fills the lists, which `Move` and `Free` go
 * through.
 */
using System.Collections;
using Country;

namespace Brevant;

/// <summary>A tile with the state of its loading, and its objects.</summary>
sealed class MapServiceTile(Tile tile)
{
    public readonly List<SceneObject> Objects = [];
    public readonly List<Mesh> Meshes = [];

    public Tile Tile => tile;
    /// <summary>
    /// Null until started. It also keeps an exception until `MapService` looks at it.
    /// </summary>
    public Task<TileWork>? Work;
    public IEnumerator? Steps;
    public MapTerrain? Terrain;
    public Texture? Picture;

    /// <summary>The last load has asked for it.</summary>
    public bool IsWanted;
    public bool IsDone;

    /// <summary>The distance from the middle of the requested region. Near tiles are prepared first.</summary>
    public float Distance;

    /// <summary>`pictureSize` is 0 without ground.</summary>
    public void Start(int pictureSize, MapViewData view, ITileDrawer? drawer) =>
        Work = Task.Run(() =>
        {
            var work = TileWork.Prepare(tile);
            if (drawer is not null)
            {
                work.Drawn = drawer.Prepare(work.Map);
                work.MakeFootprints();
            }
            if (pictureSize == 0)
                return work;
            work.MakeGround();
            // The mask isn't cleared and may still hold another tile's dots.
            work.Mask = GroundPictures.Borrow(pictureSize);
            GroundPainter.Paint(work.Map, view, work.Mask, pictureSize);
            return work;
        });

    public void ShowPicture()
    {
        var values = new ShaderValues();
        // Set on the renderer, not on the material, which other tiles share.
        values.SetTexture("_Mask", Picture);
        Terrain!.Renderer.SetValues(values);
        Terrain.Renderer.Enabled = true;
    }

    public void Move(Vector3 offset)
    {
        // Meshes are relative to their objects, so moving these is enough.
        foreach (var made in Objects)
            if (made.Exists())
                made.Transform.LocalPosition += offset;
    }

    /// <summary>
    /// Works at any stage of loading, so `Hide` may come for a tile that was never shown.
    /// </summary>
    public void Free(ITileDrawer? drawer)
    {
        (Steps as IDisposable)?.Dispose();
        drawer?.Hide(tile);
        foreach (var made in Objects)
            if (made.Exists())
                made.Destroy();
        foreach (var mesh in Meshes)
            mesh.Free();
        Terrain?.Renderer.Mesh?.Free();
        if (Picture is not null)
            GroundPictures.GiveBack(Picture);
    }
}
