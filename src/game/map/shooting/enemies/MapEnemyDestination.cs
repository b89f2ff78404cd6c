using Brevant;

/// <summary>The marker above the enemy that the player has chosen as his goal.</summary>
public class MapEnemyDestination(MapEnemy enemy, Transform camera)
{
    public const string MarkerPath = "Map/Enemy/Prefabs/DestinationMarker";

    /// <summary>The marker hangs so many world units below the enemy's top.</summary>
    const float AdjustHeight = 0.8f;

    SceneObject? m_Marker;
    LoadingContext<SceneObject>? m_Loading;

    public bool IsDestinationTarget { get; private set; }

    /// <summary>The player has chosen an enemy, perhaps this one: shows or hides the marker.</summary>
    public void Check(int targetInstanceId)
    {
        var isTarget = enemy.Transform.Object.Id == targetInstanceId;
        if (isTarget && !IsDestinationTarget)
            ActivateMarker();
        else if (!isTarget && IsDestinationTarget)
            DisactivateMarker();
    }

    /// <summary>Shows the goal's marker again after a battle or a fright.</summary>
    public void ReturnMarker()
    {
        if (IsDestinationTarget)
            ActivateMarker();
    }

    void ActivateMarker()
    {
        IsDestinationTarget = true;
        enemy.SetupByDestination();
        if (m_Marker is not null)
        {
            m_Marker.ActiveSelf = true;
            return;
        }
        m_Loading?.Dispose();
        m_Loading = ResourceManager.I.Load<SceneObject>(MarkerPath);
        m_Loading.ObserveSuccess(template =>
        {
            if (!enemy.Exists())
                return;
            m_Marker = template.Copy(enemy.ModelsRoot!);
            MapEnemyMarker.Attach(m_Marker, camera);
            var place = m_Marker.Transform.Position;
            m_Marker.Transform.Position = place with { Y = enemy.GetUpperHeight() - AdjustHeight };
        });
    }

    /// <summary>A marker that is still being loaded never shows.</summary>
    public void HideMarker()
    {
        m_Loading?.Dispose();
        m_Loading = null;
        m_Marker?.ActiveSelf = false;
    }

    public void DisactivateMarker()
    {
        HideMarker();
        IsDestinationTarget = false;
    }
}

/// <summary>Right before the camera the marker would cover the town: who has run away stands behind the enemy.</summary>
public class MapEnemyMarker : MapBillboard
{
    const float Nearest = 5;

    public static new void Attach(SceneObject marker, Transform camera) => Attach<MapEnemyMarker>(marker, camera);

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        var isNear = Vector3.Distance(m_Camera.Position, Transform.Position) < Nearest;
        Transform.LocalScale = isNear ? Vector3.Zero : Vector3.One;
    }
}
