using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

public class MiniMapPlaceParam : UIStacker.DefaultParam
{
    public MiniMapView View;
    public LatLng LatLng;

    /// <summary>True when the place is the destination already.</summary>
    public bool IsTarget;
    public Action? OnClose,
        OnSetDestination;
}

/// <summary>A dialog that is attached to a place of the folding map, and moves with it.</summary>
public abstract class MiniMapPlaceDialog<TParam> : AppStackableUI<TParam>
    where TParam : MiniMapPlaceParam
{
    Box m_Balloon;
    Button m_CloseButton;
    Button m_SetDestinationButton;

    /// <summary>Holds the button that makes the place the destination. `m_AlreadySetDestinationRoot` replaces it when the place is that already.</summary>
    SceneObject? m_SetDestinationRoot;
    SceneObject? m_AlreadySetDestinationRoot;

    [NonSerialized]
    Vector3 m_Place;

    protected override IEnumerator OnOpen(TParam? param)
    {
        m_Place = m_Param.View.PositionOf(m_Param.LatLng);
        m_CloseButton.Clicked += OnClickClose;
        m_SetDestinationButton.Clicked += () => m_Param.OnSetDestination?.Invoke();
        m_SetDestinationRoot?.ActiveSelf = !m_Param.IsTarget;
        m_AlreadySetDestinationRoot?.ActiveSelf = m_Param.IsTarget;
        Fill();
        OnLateFrame();
        yield break;
    }

    protected virtual void Fill() { }

    protected override void OnLateFrame()
    {
        if (m_Param is not null)
            m_Balloon.LocalPosition = new Vector3(m_Param.View.Locate(m_Place), 0);
    }

    /// <summary>A touch beside the dialog closes it too.</summary>
    public void OnClickClose() => m_Param.OnClose?.Invoke();

    protected override void OnBackKey() => OnClickClose();
}
