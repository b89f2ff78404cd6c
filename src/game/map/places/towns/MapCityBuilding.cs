using Brevant;

/// <summary>A building that the model of a town brings along, beside its shops. Its own model comes by its name.</summary>
public class MapCityBuilding : Component
{
    public const string AssetPathFormat = "Map/Dungeon/OutSide/Building/{0}";

    string m_ModelName = "";

    [NonSerialized]
    SceneObject? m_Obj;

    [NonSerialized]
    Action<SceneObject>? m_OnLoaded;

    [NonSerialized]
    MapGroundData? m_GroundData;

    public string ModelName => m_ModelName;

    /// <summary>Chooses the model before the first frame, and who hears of it.</summary>
    public void LoadModelName(string modelName, Action<SceneObject>? onLoaded)
    {
        m_ModelName = modelName;
        m_OnLoaded = onLoaded;
    }

    protected override void OnFirstFrame()
    {
        if (m_ModelName == "")
            return;
        var load = ResourceManager.I.Load<SceneObject>(string.Format(AssetPathFormat, m_ModelName)).AddOwner(Object);
        load.IgnoreError();
        load.ObserveSuccess(template =>
        {
            if (IsDestroyed)
                return;
            m_Obj = template.Copy(Object);
            MapSituationData.ApplyAll(m_Obj, m_GroundData);
            m_OnLoaded?.Invoke(m_Obj);
        });
    }

    /// <summary>Notes the time of day for a model that is still to come. One that is there changes with its town.</summary>
    public void SetupMaterial(MapGroundData? ground) => m_GroundData = ground;

    public void Show(bool isShown) => Object.ActiveSelf = isShown;
}
