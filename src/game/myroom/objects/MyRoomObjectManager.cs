using System.Collections;
using Brevant.Net;
using Quorix;

namespace Brevant;

/// <summary>A room's furniture. The player edits one piece at a time: his changes are tried on a copy of its record, and count once he confirms them.</summary>
public partial class MyRoomObjectManager : Singleton<MyRoomObjectManager>
{
    /// <summary>Parent of hidden objects.</summary>
    SceneObject m_hideRoot;
    ObjectParam m_Param;
    MyRoomFloorSetting m_setting;
    MyRoomObjectGenerator<MyRoomObjectEditInstance>? m_objectGenerator;

    /// <summary>Null where nothing can be put into storage.</summary>
    MyRoomSort? m_sort;
    MyRoomObjectMarkerEffect? m_marker;

    Dictionary<int, UserMyRoomObject> RoomInfoList => m_objectGenerator!.RoomInfoList;
    Dictionary<int, MyRoomObjectEditInstance> InstanceList => m_objectGenerator!.InstanceList;

    public void Initialize(ObjectParam param, MyRoomSort? sort = null)
    {
        m_Param = param;
        m_setting = param.Setting;
        m_sort = sort;
        if (param.IsEditMode)
            m_marker = MyRoomObjectMarkerEffect.Create(Transform, m_setting);
        m_objectGenerator = new();
        m_objectGenerator.Initialize(param, Object);
    }

    public IEnumerator Setup(IReadOnlyList<UserMyRoomObject> infos, bool isCreateWait) =>
        m_objectGenerator!.Setup(infos, isCreateWait);

    public void ObjectCallBack(Action<MyRoomObjectEditInstance> callback) =>
        m_objectGenerator!.ObjectCallBack(callback);

    /// <summary>Discards models that are still loading.</summary>
    public void StopInstantiate() => m_objectGenerator?.ObjectCallBack(instance => instance.StopInstantiate());

    public int GetObjectCount() => m_objectGenerator!.GetObjectCount();

    /// <summary>True while there are no more pieces than the room can hold.</summary>
    public bool IsObjectLimit() => m_objectGenerator!.IsObjectLimit();

    public void RemoveRoomObject(UserMyRoomObject info) => m_objectGenerator!.Remove(info.ManageId);

    protected override void OnRelease() => m_objectGenerator?.Dispose();
}
