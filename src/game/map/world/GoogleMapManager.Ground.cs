/*
 * Picks the MapGroundData for the current field, place type and hour, and spreads it over light,
 * fog, materials, tiles, town and sky. LoadGround starts the load and ApplyGround takes the
 * result, keeping it in m_GroundData. Indoors it goes no further, and OnOutdoors applies the kept
 * data later. The sky dome and then its effects load in further steps, and each step checks that
 * its target is still wanted. Movement of the character and the camera adjusts the dome, the
 * water's reflection and the fog between these changes.
 */
using Quorix.SimpleEvent;

namespace Brevant;

// What the world looks like. One `MapGroundData` holds for a part of the country, the distance to a city and the time of day.
public partial class GoogleMapManager
{
    const string GroundFolder = "Map/GoogleMap/MapGroundData/";

    /// <summary>Map units from the shore: there the reflection of the horizon begins to change, and so much farther out it is complete.</summary>
    const float ShoreNear = 1,
        ShoreWidth = 19;
    const float ShootingSkyTime = 0.5f;

    MapGroundData? m_GroundData;
    int m_FieldId;
    PlaceType m_PlaceType;
    MapSkyDome? m_SkyDome;
    SceneObject? m_EnvironmentEffect;
    SceneObject? m_EnvironmentFarEffect;
    Material m_TerrainMaterial;

    /// <summary>The same ground, with water.</summary>
    Material m_ShoreMaterial;
    /// <summary>
    /// NaN equals nothing, so the first height that comes in always counts as a change.
    /// </summary>
    float m_OldCameraY = float.NaN;
    /// <summary>
    /// While set, the fog's end distance stays as it is and OnTalk doesn't fill the room made in
    /// the town.
    /// </summary>
    bool m_IsShooting;

    public MapGroundData? GroundData => m_GroundData;

    /// <summary>What the world shall look like next. Wait for it to have it loaded.</summary>
    public LoadingContext<MapGroundData>? NextGround { get; private set; }

    /// <summary>False while the robot is in a dungeon or a house. These have an hour of their own.</summary>
    bool IsOutdoors => m_Param.PlayerListener is not { IsTerrainMap: false };

    MapTimeZoneType TimeZone => m_Param.TimeZoneListener?.Type ?? MapTimeZoneType.DayTime;

    void LoadGround(int fieldId, PlaceType placeType)
    {
        // The enum names are part of the asset's name: field 3, City and DayTime give
        // Ground03_City_DayTime. Renaming an enum member would therefore break the load.
        var name = $"Ground{fieldId:D2}_{placeType}_{TimeZone}";
        NextGround = ResourceManager.I.Load<MapGroundData>(GroundFolder + name);
        NextGround.ObserveSuccess(data =>
        {
            // The component may be destroyed while the asset loads.
            if (!IsDestroyed)
                ApplyGround(data);
        });
    }

    /// <summary>
    /// Field and place stay the same here. LoadGround reads the new hour itself through TimeZone.
    /// </summary>
    [EventHandler(MapTimeZoneManager.Event.ChangeTimeZone)]
    void OnChangeTimeZone() => LoadGround(m_FieldId, m_PlaceType);

    [EventHandler(MapCityManager.Event.ChangeGround)]
    void OnChangeGround(PlaceType placeType)
    {
        var fieldId = FieldHere;
        if (fieldId == m_FieldId && placeType == m_PlaceType)
            return;
        // Goes out while m_FieldId still holds the old field, so receivers must take the new one
        // from the argument.
        if (fieldId != m_FieldId)
            m_Dispatcher.Dispatch(Event.ChangeGroundID, fieldId);
        m_FieldId = fieldId;
        m_PlaceType = placeType;
        LoadGround(fieldId, placeType);
    }

    /// <summary>Changes what the world looks like. Indoors this waits until the robot is out.</summary>
    void ApplyGround(MapGroundData data)
    {
        // Kept before the test for indoors, because OnOutdoors applies it later and LoadMap waits
        // until it is no longer null.
        m_GroundData = data;
        if (!IsOutdoors)
            return;
        ApplyHour(data);
        GroundColors.Apply(m_TerrainMaterial, data);
        GroundColors.Apply(m_ShoreMaterial, data);
        m_MainTiles.ApplyGroundResource(data);
        m_MainTiles.TreeCreator?.ApplyGroundResource(data);
        m_MainTiles.FlowerCreator?.ApplyGroundResource(data);
        m_Town.ApplySituation(data.Situation);
        m_Town.ApplySnow(m_FieldId);
        m_Dispatcher.Dispatch(Event.ApplyGround, new ApplyGroundParam { Data = data });
        LoadSkyDome(data);
        m_Param.MainCamera.Background = data.HorizonColor;
        m_LivelyController.ApplyGroundResource(data);
        ApplyDistantView(data);
    }

    /// <summary>
    /// The part of the look that must be set again when the camera comes back: hour, light and fog.
    /// A situation other than sunset or night counts as day.
    /// </summary>
    void ApplyHour(MapGroundData data)
    {
        Drawing.Daytime = data.Situation switch
        {
            Situation.SunSet => Daytime.Sunset,
            Situation.Night => Daytime.Night,
            _ => Daytime.Day,
        };
        m_Param.LightListener?.SetLight(data.LightColor, data.AmbientColor, data.LightVec);
        ApplyFog(data);
    }

    /// <summary>The hour may have changed while a film hid the world.</summary>
    [EventHandler(MapCameraManager.Event.CameraEnable)]
    void OnCameraEnable(bool isEnable)
    {
        // Indoors Drawing.Daytime belongs to the dungeon or facility and must not be overwritten.
        if (isEnable && IsOutdoors && m_GroundData is not null)
            ApplyHour(m_GroundData);
    }

    void ApplyFog(MapGroundData data)
    {
        m_FogController.SetFogColor(data.HorizonColor);
        m_FogController.SetFogParam(data.FogDensity, data.FogDensityForHeight);
    }

    [EventHandler(SequenceStart.Event.End)]
    void OnFinishSequence() => RefreshFog();

    [EventHandler(ReceiveEvent.RefreshFog)]
    void RefreshFog()
    {
        if (m_GroundData is not null)
            ApplyFog(m_GroundData);
    }

    void LoadSkyDome(MapGroundData data)
    {
        // Read before the old dome goes, so that a sky hidden by ShowFar stays hidden when it is
        // replaced. With no dome yet, the new one is shown.
        var isActive = m_SkyDome?.Object.ActiveSelf ?? true;
        if (m_SkyDome.Exists())
            m_SkyDome.Object.Destroy();
        m_SkyDome = null;
        // With an empty path the old dome is gone already and the world has no sky dome.
        if (data.SkyDomePath == "")
            return;
        ResourceManager
            .I.Load<SceneObject>(data.SkyDomePath)
            .ObserveSuccess(template =>
            {
                // Other ground data may have been applied while this dome loaded. Its own load
                // brings the right dome, so this one is dropped.
                if (IsDestroyed || m_GroundData != data)
                    return;
                var dome = template.Copy(Object.Parent);
                dome.Name = "SkyDome";
                m_SkyDome = dome.Add<MapSkyDome>();
                m_SkyDome.Setup(m_Param.DistantViewCamera ?? m_Param.MainCamera, m_Param.MainCamera);
                dome.ActiveSelf = isActive;
                // Effects can load only now, since LoadEffect takes its root from m_SkyDome.
                LoadEffect(data.EnvironmentWindPath, effect => m_EnvironmentEffect = effect);
                LoadEffect(data.EnvironmentFarPath, effect => m_EnvironmentFarEffect = effect);
                // The robot may have gone indoors during the load. Then this asks for the
                // dungeon's effect.
                CheckDungeon();
            });
    }

    /// <summary>Loads an effect below the sky's dome, with which it is destroyed.</summary>
    void LoadEffect(string path, Action<SceneObject> loaded)
    {
        if (path == "" || m_SkyDome?.EffectRoot is not { } root)
            return;
        ResourceManager
            .I.Load<SceneObject>(path)
            .ObserveSuccess(template =>
            {
                // The dome may have been replaced meanwhile. Its root is gone then, and the field
                // must not receive an effect that belongs to the old sky.
                if (!root.Exists())
                    return;
                var effect = template.Copy(root);
                effect.ActiveSelf = IsOutdoors;
                loaded(effect);
            });
    }

    void CheckDungeon()
    {
        SetActive(m_EnvironmentEffect, IsOutdoors);
        SetActive(m_EnvironmentFarEffect, IsOutdoors);
        if (!IsOutdoors)
            m_Dispatcher.Dispatch(Event.CreateInsideDungeonEff);
    }

    static void SetActive(SceneObject? found, bool isActive)
    {
        if (found.Exists())
            found.ActiveSelf = isActive;
    }

    [EventHandler(global::Map.Command.CharacterPosition.Event.CharaMove)]
    void OnCharaMove(global::Map.Command.CharacterPosition.CharaMoveParam param)
    {
        // The dome travels with the character, so that its edge comes no nearer.
        if (m_SkyDome.Exists())
            m_SkyDome.Transform.Position = param.Position;
        if (m_GroundData is not null)
            MoveHorizon(param.Position);
    }

    /// <summary>Updates how much the water mirrors the horizon, by its distance from the shore.</summary>
    void MoveHorizon(Vector3 position)
    {
        // On water the value falls from 1 to 0: 1 unit from the shore gives 1, 10.5 units give
        // 0.5, and 20 or more give 0. Without a resolver the distance is -1, which is clamped and
        // gives 1 as well.
        var wanted = IsHitWater(position)
            ? 1 - Math.Clamp((GetWaterDistance(position) - ShoreNear) / ShoreWidth, 0, 1)
            : 1;
        // The gap to the wanted value halves every sixtieth of a second, whatever the frame rate:
        // a Delta of 1/60 covers half of it, 1/30 covers three quarters.
        var rate = float.Lerp(
            m_ShoreMaterial.Values.GetFloat("_HorizonRampRate"),
            wanted,
            1 - MathF.Pow(0.5f, Clock.Delta * 60)
        );
        // A NaN left in the material would be the start of the next Lerp and so stay for good.
        if (float.IsNaN(rate))
        {
            AppLog.GoogleMap.Error($"HorizonRampRate NaN!:{FromVector3ToLatLng(position, true)}:{position}");
            rate = float.IsNaN(wanted) ? 1 : wanted;
        }
        m_ShoreMaterial.Values.Set("_HorizonRampRate", rate);
    }

    [EventHandler(MapControllerCameraInput.Event.UpdateTargetCamera)]
    void OnUpdateTargetCamera(Transform camera)
    {
        // A camera with a parent is measured by the parent's height.
        var height = (camera.Object.Parent?.Transform ?? camera).Position.Y;
        if (m_IsShooting || height == m_OldCameraY)
            return;
        // The height goes from world units to map units: 6.3 / 0.315 = 20. Heights skipped while
        // shooting aren't stored, so the first update afterwards catches up.
        m_FogController.SetEndDistance(height * MapScaleInverse.Y);
        m_OldCameraY = height;
    }

    [EventHandler(MapEnemy.Event.Focus)]
    void OnFocus(ShootingFocusParam param)
    {
        // Set before the early return, so that the fog holds still even when there is no sky to
        // slide.
        m_IsShooting = true;
        if (param.Enemy is { } enemy)
            m_Town.MakeRoom(enemy.Pos);
        if (m_GroundData is null || !m_SkyDome.Exists())
            return;
        m_SkyDome.Slide(m_GroundData.SkyDomeOffsetForShooting, m_GroundData.SkyDomeTillingForShooting, ShootingSkyTime);
        m_SkyDome.OnShooting(true);
    }

    [EventHandler(MapState.BaseEvent.UnFocus)]
    void OnUnFocus()
    {
        if (m_SkyDome.Exists())
        {
            // No offset and a tiling of one bring the sky back from the shift that OnFocus gave
            // it.
            m_SkyDome.Slide(default, Vector2.One, ShootingSkyTime);
            m_SkyDome.OnShooting(false);
        }
        m_MainTiles.ShowObjects();
        m_GCController.UnloadAssets();
        m_Town.FillRoom();
        m_IsShooting = false;
    }
}
