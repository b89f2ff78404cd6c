using System.Collections;
using Brevant.Net;
using Quorix;

namespace Brevant;

/// <summary>Gold and items may change elsewhere. Screens that are about to take some ask the server first.</summary>
public class DeviceSyncManager : Singleton<DeviceSyncManager>
{
    /// <summary>Updates the user's gold and items from the server. Wait for it to end.</summary>
    public IEnumerator RequestSync()
    {
        var api = new UserDeviceSyncInfoApi();
        api.OnSuccess += response => ApplyDeviceSyncInfo(response.DeviceSyncInfo);
        yield return NetworkManager.I.RequestWait(api, true);
    }

    public void ApplyDeviceSyncInfo(DeviceSyncInfo? info)
    {
        if (info is null || !UserManager.IsValid())
            return;
        UserManager.I.ApplyUserGold(info.CurrentGold);
        if (info.UserItems is not null)
            UserManager.I.ApplyUserItem(info.UserItems);
    }
}
