namespace Brevant;

/// <summary>A name at a place in the world.</summary>
public abstract class MapLabelCommon : Component
{
    Text m_Text;

    public string TextName => m_Text.Value;
    public LatLng LatLng { get; private set; }

    /// <summary>True when the name comes from the server, false when it comes with the map data.</summary>
    public bool IsServer { get; private set; }

    public virtual void Setup(MapIconManager.CreateLabelParam param, LatLng place, bool isServer)
    {
        m_Text.Value = param.Text;
        LatLng = place;
        IsServer = isServer;
        Object.Name = param.PlaceId;
    }

    /// <summary>Puts the name on the ground, `lift` above it.</summary>
    public virtual void MoveTo(Vector3 position, float lift) =>
        Transform.Position = GoogleMapManager.GetObjectPosFromTerrain(position, lift);

    public virtual void UpdateTargetCamera(Transform camera) { }

    protected void SetAlpha(float alpha) => m_Text.Color = m_Text.Color with { A = alpha };
}
