namespace Brevant.Net;

/// <summary>An entry of a list that is a live, or the archive of one. An archive id of 0 means a live.</summary>
public interface ILiveInfoData
{
    LiveStatusState GetLiveStatusState();
    int GetLiveId();
    int GetLiveArchiveId();
    int GetPellomaId();
    int[] GetPellomaIds();
    string GetAssetPath();
    string GetChannelId();
}
