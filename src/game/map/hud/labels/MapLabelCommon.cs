namespace Brevant;

/// <summary>A name at a place in the world.</summary>
public abstract class MapLabelCommon : Component
{
    const float FadeTime = 0.2f;

    Text m_Text;
    bool? m_IsShown;

    protected bool IsShown => m_IsShown == true;

    public string TextName => m_Text.Value;
    public LatLng LatLng { get; private set; }

    /// <summary>True when the name comes from the server, false when it comes with the map data.</summary>
    public bool IsServer { get; private set; }

    /// <summary>Half the length of the name while it lies on the ground.</summary>
    internal float HalfWidth { get; private set; }

    public virtual void Setup(MapIconManager.CreateLabelParam param, LatLng place, bool isServer)
    {
        m_Text.Value = param.Text;
        HalfWidth = m_Text.SizeOf(param.Text).X / 2 * Transform.LocalScale.X;
        LatLng = place;
        IsServer = isServer;
        Object.Name = param.PlaceId;
    }

    /// <summary>Puts the name on the ground, `lift` above it. On a slope none of its ends lies lower than that.</summary>
    public virtual void MoveTo(Vector3 position, float lift)
    {
        var place = GoogleMapManager.GetObjectPosFromTerrain(position, lift);
        foreach (var way in (ReadOnlySpan<Vector3>)[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ])
            if (
                GoogleMapManager.GetRayCastPosition(
                    GoogleMapManager.TerrainMask,
                    position + way * HalfWidth,
                    out var end
                )
            )
                place.Y = MathF.Max(place.Y, end.Y + lift);
        Transform.Position = place;
    }

    public virtual void UpdateTargetCamera(Transform camera) { }

    /// <summary>A new name is there, or isn't, without fading.</summary>
    protected void Show(bool isShown)
    {
        if (isShown == m_IsShown)
            return;
        var (group, alpha) = (Object.Get<CanvasGroup>()!, isShown ? 1 : 0);
        if (m_IsShown is null)
            group.Alpha = alpha;
        else
            group.FadeTo(alpha, FadeTime);
        m_IsShown = isShown;
    }
}
