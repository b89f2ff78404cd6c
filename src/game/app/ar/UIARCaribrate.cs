/*
 * Covers the room while AR starts, then guides the player through two steps, moving the device and
 * tapping the floor. Two switches work apart: the step methods choose which of the two hints is
 * on, while `SetActive` and `OnFrame` turn the whole guide on and off at its root. So a step can
 * change while the guide is hidden.
 */
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>Leads the player to a place for the scene: move the device, then tap the floor.</summary>
public class UIARCaribrate : Component
{
    public const string AssetPath = "UI/UIARCaribrate";

    SceneObject m_Root,
        m_StartRoot,
        m_BackGroundImage;
    Text m_StartText,
        m_CaribrateText;
    AtlasBundleHelper m_StartImage;
    /// <summary>
    /// What `SetActive` last asked for. `OnFrame` combines it with the transition state, so a root
    /// switched without changing this field is soon switched back.
    /// </summary>
    bool m_IsDisplay = true;

    public enum ReceiveEvent
    {
        SetActive,
    }

    protected override void OnCreated()
    {
        m_StartImage.Load(AtlasType.AR, "AR_Tracking_smartphone_Icon");
        m_StartText.Value = MessageDataManager.I.GetMessage(MessageId.CommonData.ARCalibrate);
        m_CaribrateText.Value = MessageDataManager.I.GetMessage(MessageId.CommonData.ARSetPosition);
        CreateStart();
        ChangeStart();
    }

    // The guide hides while scenes change.
    protected override void OnFrame()
    {
        if (TransitionManager.IsValid())
            Show(m_IsDisplay && !TransitionManager.I.IsTransitioning);
    }

    public void Bind(IDispatcher dispatcher) => dispatcher.Bind(this);

    [EventHandler(ReceiveEvent.SetActive)]
    public void SetActive(bool active)
    {
        m_IsDisplay = active;
        Show(active);
    }

    /// <summary>Covers the room while AR starts.</summary>
    public void CreateStart() => m_BackGroundImage.ActiveSelf = true;

    public void CreateComplete() => m_BackGroundImage.ActiveSelf = false;

    public void ChangeStart() => Show(true, false);

    public void ChangeCaribrate() => Show(false, true);

    public void CompleteCaribrate() => Show(false, false);

    void Show(bool start, bool tap)
    {
        m_StartRoot.ActiveSelf = start;
        // The text's parent is switched, so whatever else hangs under it goes too.
        m_CaribrateText.Object.Parent!.ActiveSelf = tap;
    }

    void Show(bool active)
    {
        if (m_Root.ActiveSelf != active)
            m_Root.ActiveSelf = active;
    }
}
