/*
 * Shows one mission of a yell's page with its reward and whether that can be fetched. Setup keeps
 * the mission and the callback; a tap passes the row itself on, so the controller can read
 * MissionType from it and call OnReceived once the server has agreed.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>Something to do with a yell, and what it brings.</summary>
public class UIYellBookItemMission : Component
{
    Text m_MissionText;
    ImageBundleHelper m_RewardIcon;
    Text m_AmountText;
    Button m_ReceiveButton;
    SceneObject m_ReceivedRoot;

    [NonSerialized]
    GiftItemBookMission m_Mission;
    Action<UIYellBookItemMission>? m_OnReceive;

    public GiftItemBookMissionType MissionType => m_Mission.MissionType;
    public bool IsGold => m_Mission.RewardItem.Type == CommonItemType.Gold;
    /// <summary>
    /// The effect starts at the button. It is read after OnReceived has hidden the button, so it
    /// must not depend on the button being active.
    /// </summary>
    public Vector3 JemTrailPos => m_ReceiveButton.Transform.Position;

    /// <summary>Without a status nothing of the mission is done.</summary>
    public void Setup(
        GiftItemBookMission mission,
        UserGiftItemBookMissionStatus? status,
        Action<UIYellBookItemMission> onReceive
    )
    {
        m_Mission = mission;
        m_OnReceive = onReceive;
        m_MissionText.Value = mission.Name;
        m_RewardIcon.LoadItem(mission.RewardItem);
        m_AmountText.Value = MessageDataManager.I.GetMessage(
            MessageId.CommonData.AmountCrossFormat,
            mission.RewardItem.Amount
        );
        // Not cleared, or no status: neither button nor mark. Cleared but not received: the
        // button. Received: the mark.
        Show(status is { IsCleared: true, IsReceived: false }, status is { IsReceived: true });
    }

    void Show(bool canReceive, bool isReceived)
    {
        m_ReceiveButton.Object.ActiveSelf = canReceive;
        m_ReceivedRoot.ActiveSelf = isReceived;
    }

    public void OnReceived() => Show(canReceive: false, isReceived: true);

    public void OnClickReceive() => m_OnReceive?.Invoke(this);
}
