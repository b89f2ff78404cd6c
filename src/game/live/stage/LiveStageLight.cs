using Quorix.SimpleEvent;

/// <summary>The beams over a stage. While they shine in a song's colours, all that is further off lies in the dark.</summary>
public class LiveStageLight : Component
{
    static readonly NameId GlobalColor = "_GlobalColor",
        GlobalAdditiveColor = "_GlobalAdditiveColor",
        Darkness = "_Darkness";
    const string GlobalColorKey = "_GLOBAL_COLOR";

    /// <summary>How much darker it gets each second.</summary>
    const float DarkeningSpeed = .6f;

    Material[] m_Materials = [];
    float m_Darkness;
    bool m_IsSong;
    IDispatcher? m_Dispatcher;

    /// <summary>Out of doors in the morning it stays light.</summary>
    public bool IsByDay { get; set; }

    public enum RecvEvent
    {
        ChangeColor = 0,
    }

    /// <summary>Without data the beams have their own colours.</summary>
    public record ChangeColorParam(int ColorId, LiveColorData.BeamLightColorData? ColorData, bool IsClear);

    public void Setup(IDispatcher dispatcher)
    {
        Dispose();
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
    }

    public void Dispose()
    {
        m_Dispatcher?.Unbind(this);
        m_Dispatcher = null;
    }

    public void ChangeColor(LiveColorData.BeamLightColorData? data)
    {
        m_IsSong = data is not null;
        foreach (var material in m_Materials)
        {
            material.SetKeyword(GlobalColorKey, data is not null);
            if (data is null)
                continue;
            material.Values.Set(GlobalColor, data.Color);
            if (material.Has(GlobalAdditiveColor))
                material.Values.Set(GlobalAdditiveColor, data.AddColor);
        }
    }

    protected override void OnCreated()
    {
        if (m_Materials.Length == 0)
            m_Materials = [.. Object.GetAllInChildren<Renderer>().Select(renderer => renderer.OwnMaterial)];
    }

    protected override void OnFrame()
    {
        m_Darkness = Math.Clamp(m_Darkness + (m_IsSong && !IsByDay ? 1 : -1) * DarkeningSpeed * Clock.Delta, 0, 1);
        Drawing.Global.Set(Darkness, m_Darkness);
    }

    protected override void OnDestroyed()
    {
        Drawing.Global.Set(Darkness, 0);
        Dispose();
    }

    [EventHandler(RecvEvent.ChangeColor)]
    void OnChangeColor(ChangeColorParam param) => ChangeColor(param.ColorData);
}
