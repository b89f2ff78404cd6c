/*
 * Keeps one float per building in a shared array, where 1 is whole and 0 is faded out. Each
 * Building writes its own entry, and the events of the MapBuildingCollider children start its
 * fades. OnFrame advances the running fades, and Show then hands the whole array to the renderers.
 */
using System.Runtime.InteropServices;
using Brevant;
using Quorix.Pelloma;

/// <summary>Fades buildings one by one that are drawn together: the shader finds in one list how much is left of each.</summary>
public class MapCityBuildingFader : Component
{
    /// <summary>
    /// Ids 1 to 256 use the indices 0 to 255. Show passes the floats on in groups of four, so 256
    /// of them make 64 vectors; a count that four doesn't divide would lose its rest.
    /// </summary>
    const int MaxTransparenctCount = 256;
    const float FadeDuration = 0.25f;

    static readonly NameId _TransparenciesName = "_Transparencies";

    readonly float[] m_TransparencyList = new float[MaxTransparenctCount];
    readonly List<Building> m_BuildingList = [];
    readonly ShaderValues m_Property = new();
    MeshRenderer[] m_Renderers = [];

    /// <summary>A building's entry in the list.</summary>
    public sealed class Building
    {
        readonly float[] m_TransparencyList;
        float m_StartTime,
            m_FadeDuration,
            m_ToValue = 1;

        public Building(int id, float[] transparencies)
        {
            // Id and array must be set before Transparency, whose setter needs both.
            Id = id;
            m_TransparencyList = transparencies;
            Transparency = 1;
        }

        public int Id { get; }
        public int Index => Id - 1;
        public bool IsFading { get; private set; }

        public float Transparency
        {
            get => m_TransparencyList[Index];
            private set => m_TransparencyList[Index] = value;
        }

        public void FadeOut(float duration) => Fade(0, duration);

        public void FadeIn(float duration) => Fade(1, duration);

        void Fade(float to, float duration)
        {
            m_ToValue = to;
            m_FadeDuration = duration;
            m_StartTime = Clock.Time;
            IsFading = true;
        }

        /// <summary>Quick at first, then slower.</summary>
        public void Update()
        {
            // Each step covers a share of what is left. Fading out over 0.25 s, a frame at 0.05 s
            // has share 0.2 and goes from 1 to 0.8; one at 0.1 s has 0.4 and reaches 0.48. At
            // share 1 the target is reached and the fade ends.
            var share = Math.Min((Clock.Time - m_StartTime) / m_FadeDuration, 1);
            Transparency += (m_ToValue - Transparency) * share;
            IsFading = share < 1;
        }
    }

    protected override void OnEnabled()
    {
        // Renderers found earlier mean that the colliders are already subscribed; a second pass
        // would double entries and handlers.
        if (m_Renderers.Length > 0)
            return;
        m_Renderers = [.. Object.GetAllInChildren<MeshRenderer>(inactiveToo: true)];
        foreach (var collider in Object.GetAllInChildren<MapBuildingCollider>(inactiveToo: true))
        {
            m_BuildingList.Add(new(collider.Id, m_TransparencyList));
            collider.OnEnter += OnEnter;
            collider.OnExit += OnExit;
        }
        Show();
    }

    public Building? Find(int id) => m_BuildingList.Find(building => building.Id == id);

    public void OnEnter(int id) => Find(id)?.FadeOut(FadeDuration);

    public void OnExit(int id) => Find(id)?.FadeIn(FadeDuration);

    protected override void OnFrame()
    {
        var isFading = false;
        foreach (var building in m_BuildingList)
            if (building.IsFading)
            {
                building.Update();
                // Also set when Update has just ended the fade, so that the final value still
                // reaches the renderers.
                isFading = true;
            }
        if (isFading)
            Show();
    }

    void Show()
    {
        // The keyword is off only while all buildings are whole; a single faded one turns it on
        // for each material that knows the list.
        var isWhole = m_BuildingList.TrueForAll(building => building.Transparency == 1);
        m_Property.SetArray(_TransparenciesName, MemoryMarshal.Cast<float, Vector4>(m_TransparencyList));
        foreach (var renderer in m_Renderers)
        {
            renderer.SetValues(m_Property);
            foreach (var material in renderer.OwnMaterials)
                if (material.Has(_TransparenciesName))
                    material.SetKeyword(AlphaApplyer.Keyword, !isWhole);
        }
    }
}
