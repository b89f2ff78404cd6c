using Brevant.Net;

namespace Brevant;

/// <summary>One of the player's rooms, by its number.</summary>
public class UIMyRoomNumberItem : Component
{
    /// <summary>How much lower the number is when there is no icon below it.</summary>
    const float RoomForSign = 18;

    Control m_SelectButton;
    SceneObject m_SelectObject;
    SceneObject m_BuyableObject;
    SceneObject m_DisableObject;
    Text[] m_NumberText = [];

    public void Initialize(int number, MyRoomStatus status)
    {
        foreach (var text in m_NumberText)
            text.Value = number.ToString();
        m_SelectObject.ActiveSelf = false;
        m_BuyableObject.ActiveSelf = status == MyRoomStatus.Buyable;
        m_DisableObject.ActiveSelf = status == MyRoomStatus.Locked;
        if (status == MyRoomStatus.UnLocked)
            m_NumberText[0].Box.Anchored -= new Vector2(0, RoomForSign);
    }

    /// <summary>Marks this room as the one that shows.</summary>
    public void Select()
    {
        m_SelectButton.Interactable = false;
        m_SelectObject.ActiveSelf = true;
        m_BuyableObject.ActiveSelf = m_DisableObject.ActiveSelf = false;
    }
}
