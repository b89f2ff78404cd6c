using System.Collections;
using Brevant.Net;
using Quorix;

namespace Brevant;

/// <summary>Puts the robot where its piece of the room stands, which the player can move like furniture.</summary>
public class MyRoomAvatarManager : Singleton<MyRoomAvatarManager>
{
    MyRoomAvatar m_avatar;
    Transform? m_parent;

    public MyRoomAvatar Avatar => m_avatar;

    public IEnumerator Setup() => m_avatar.Setup();

    public IEnumerator Setup(UserCharacter character, UserEquipmentSet[] sets) => m_avatar.Setup(character, sets);

    public void SetParentObject(Transform parent)
    {
        m_parent = parent;
        m_avatar.Transform.Place(parent.Position, parent.Rotation);
    }

    /// <summary>Lets the robot move with the piece on which it stands.</summary>
    public void AttachParentObject()
    {
        if (m_parent.Exists())
            m_avatar.Transform.SetParent(m_parent, keepWorldPlace: true);
    }

    public void DetachParentObject() => m_avatar.Transform.SetParent(Transform, keepWorldPlace: true);

    public Transform GetTransform() => m_avatar.Transform;

    public Transform GetBodyOffsetTransform() => m_avatar.BodyOffset ?? m_avatar.Transform;

    public RoboController? GetRoboController() => m_avatar.RoboCtrl;
}
