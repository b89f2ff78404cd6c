using Quorix.SimpleEvent;

/// <summary>The beams over a stage.</summary>
public class LiveStageLight : Component
{
    static readonly NameId GlobalColor = "_GlobalColor",
        GlobalAdditiveColor = "_GlobalAdditiveColor";
    const string GlobalColorKey = "_GLOBAL_COLOR";

    Material[] m_Materials = [];
    IDispatcher? m_Dispatcher;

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

    protected override void OnDestroyed() => Dispose();

    [EventHandler(RecvEvent.ChangeColor)]
    void OnChangeColor(ChangeColorParam param) => ChangeColor(param.ColorData);
}
