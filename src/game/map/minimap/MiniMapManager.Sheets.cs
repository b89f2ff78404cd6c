using Brevant;
using Map.Controller;
using Quorix.SimpleEvent;

/// <summary>The map's paper: one sheet for each scale. The sheet in view converts the coordinates of all that lies on the map.</summary>
public partial class MiniMapManager : IGoogleMapServiceCoord
{
    static readonly int[] s_Levels = [12, 10, 9];

    /// <summary>Distance between the creases in world units, for each scale.</summary>
    static readonly float[] s_Folds = [170, 1100, 4200];

    /// <summary>Side of the square of paper that holds the whole country, in metres.</summary>
    const float Country = 8e6f;

    readonly MiniMapSheet?[] m_Sheets = new MiniMapSheet?[s_Levels.Length];
    MiniMapSheet? m_Sheet;

    /// <summary>The sheet of the last scale, which stays on top until the new one is loaded.</summary>
    MiniMapSheet? m_OldSheet;
    MiniMapHexManager? m_HexManager;
    MeshRenderer? m_Folds;

    void MakeSheets(LatLng origin)
    {
        for (var i = 0; i < s_Levels.Length; i++)
        {
            var sheet = m_Sheets[i] = MiniMapSheet.Create(
                this,
                s_Levels[i],
                origin,
                m_Map.Resource.GoogleMap.GetMvdMiniMap(s_Levels[i])!
            );
            sheet.Object.ActiveSelf = false;
            sheet.NameCreated += name => m_Dispatcher.Dispatch(Event.CreateAreaName, name);
        }
        m_Sheet = m_Sheets[0];
        m_Folds = MiniMapSheet.Add(Object, "Folds", MiniMapSheet.SquareOf(Country), new(Shader.Find("MapFolds")), 20);
        m_Folds.Transform.LocalPosition = new(-Country / 2, 0, -Country / 2);
        if (Flight is not null)
            return;
        m_HexManager = new SceneObject("Hexes", Object).Add<MiniMapHexManager>();
        m_HexManager.Initialize(this, m_Map.CameraManager.MiniMapCamera);
        m_HexManager.UpdateUserHex(m_StartPoiResponse?.UserHex5List);
    }

    void FreeSheets()
    {
        foreach (var sheet in m_Sheets)
            sheet?.Object.Destroy();
        Array.Clear(m_Sheets);
        m_Sheet = m_OldSheet = null;
        m_Folds?.Mesh?.Free();
        m_Folds?.Object.Destroy();
        m_HexManager?.Object.Destroy();
        m_Folds = null;
        m_HexManager = null;
    }

    [EventHandler(MapControllerCameraMiniMap.Event.ChangeMap)]
    void ChangeMap(MapControllerCameraMiniMap.LoadMapParam param)
    {
        var index = MapControllerCameraMiniMap.GetLevelIndex(param.Level);
        var sheet = m_Sheets[index]!;
        if (sheet != m_Sheet && m_Sheet!.Object.ActiveSelf)
            Cover(m_Sheet);
        if (m_OldSheet == sheet)
            m_OldSheet = null;
        m_Sheet = sheet;
        sheet.Order = 0;
        sheet.Object.ActiveSelf = true;
        m_Folds!.Material!.Values.Set("_Apart", s_Folds[index]);
        TellLimits(param);
        LoadMap(param);
        m_HexManager?.UpdateHexInfo();
        m_Dispatcher.Dispatch(Event.ShowAreaName, param.Level == 12 ? new[] { 12 } : [9, 10]);
    }

    /// <summary>Keeps the last sheet on top until the new one is loaded. If an older one is still on top, that one stays instead.</summary>
    void Cover(MiniMapSheet sheet)
    {
        if (m_OldSheet is not null)
        {
            sheet.Object.ActiveSelf = false;
            return;
        }
        m_OldSheet = sheet;
        sheet.Order = 1;
    }

    void TellLimits(MapControllerCameraMiniMap.LoadMapParam param)
    {
        var (northWest, southEast) = MapControllerCameraMiniMap.LimitsOf(param.Level);
        Vector3 a = m_Sheet!.CornerOf(northWest) * MapScale,
            b = m_Sheet.CornerOf(southEast) * MapScale;
        param.SetMoveLimit?.Invoke(new(a.X, 0, b.Z), new(b.X, 0, a.Z));
    }

    [EventHandler(MapControllerCameraMiniMap.Event.LoadMap)]
    void LoadMap(MapControllerCameraMiniMap.LoadMapParam param) =>
        m_Sheet!.Load(param.Pos with { Y = 0 } / MapScale, param.LoadDistance, Uncover);

    void Uncover()
    {
        m_OldSheet?.Object.ActiveSelf = false;
        m_OldSheet = null;
    }

    public Vector3 FromLatLngToVector3(LatLng latLng, bool isMapScale) =>
        m_Sheet!.ToPosition(latLng) * (isMapScale ? MapScale : 1);

    public LatLng FromVector3ToLatLng(Vector3 pos, bool isMapScale) =>
        m_Sheet!.ToLatLng(isMapScale ? pos / MapScale : pos);

    public bool DidPaintPos(Vector3 pos) => true;
}
