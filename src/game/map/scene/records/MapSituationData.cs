/*
 * Switches an object between its looks for day, sunset and night. ApplyAll finds the parts below a
 * thing and hands each the ground's situation; Apply then swaps the materials of its renderers and
 * changes which listed objects are active. The situation last applied is kept, and
 * CurrentEnableObjects picks its list by it.
 */
namespace Brevant;

/// <summary>What an object looks like by day, at sunset and at night: other materials, and things that are there only then.</summary>
public class MapSituationData : Component
{
    Situation m_CurrentSituation;
    RendererData[] m_Renderers = [];
    SceneObject[] m_DayTimeEnableList = [];
    SceneObject[] m_SunSetEnableList = [];
    SceneObject[] m_NightEnableList = [];

    public Situation Current => m_CurrentSituation;

    public SceneObject[]? CurrentEnableObjects =>
        m_CurrentSituation switch
        {
            Situation.DayTime => m_DayTimeEnableList,
            Situation.SunSet => m_SunSetEnableList,
            Situation.Night => m_NightEnableList,
            _ => null,
        };

    /// <summary>Shows a thing and all that belongs to it as it is at that time of day.</summary>
    internal static void ApplyAll(SceneObject thing, MapGroundData? ground)
    {
        // Inactive parts are searched too, since a part may lie under an object that another time
        // of day has switched off.
        if (ground is not null)
            foreach (var part in thing.GetAllInChildren<MapSituationData>(inactiveToo: true))
                part.Apply(ground.Situation);
    }

    public void Apply(Situation situation)
    {
        // All three lists go off before one goes on, so an object listed for both DayTime and
        // Night ends up active at night.
        foreach (var list in new[] { m_DayTimeEnableList, m_SunSetEnableList, m_NightEnableList })
            ChangeActive(list, false);
        // Must be set before the last step, because CurrentEnableObjects reads it.
        m_CurrentSituation = situation;
        foreach (var renderer in m_Renderers)
            renderer?.Apply(situation);
        ChangeActive(CurrentEnableObjects, true);
    }

    static void ChangeActive(SceneObject[]? objects, bool isActive)
    {
        foreach (var found in objects ?? [])
            if (found.Exists())
                found.ActiveSelf = isActive;
    }

    [Serializable]
    public class RendererData
    {
        public Renderer? Renderer;
        public Material[] DayTime = [];
        public Material[] SunSet = [];
        public Material[] Night = [];

        public void Apply(Situation situation)
        {
            var materials = situation switch
            {
                Situation.DayTime => DayTime,
                Situation.SunSet => SunSet,
                Situation.Night => Night,
                _ => null,
            };
            // A situation without a case leaves the materials as they are; an empty array is still
            // assigned.
            if (Renderer.Exists() && materials is not null)
                Renderer.Materials = materials;
        }
    }
}
