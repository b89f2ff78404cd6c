namespace Brevant;

/// Chooses the first scene: home for those whose story has come so far, else the map; the opening for a new user.
public class TitleStateEnd : TitleState
{
    /// The title's last picture is drawn first.
    const int WaitFrame = 2;

    int m_Frame;

    protected override void Start() => m_Frame = 0;

    protected override void Update()
    {
        if (++m_Frame != WaitFrame) return;
        if (!NetworkManager.I.IsAuthenticated) Owner.Change<MapOpeningScene>();
        else if (GetEpisode() >= (int)MasterDataManager.I.GetTmpDataFromKey("HomeStartEpisodeNum")) Owner.Change<MyRoomScene>();
        else Owner.Change<MapScene>(new MapSceneParam { EpisodeNum = GetEpisode() });
    }

    static int GetEpisode()
    {
        if (UserManager.I.MainEpisode is { } episode) return episode.EpisodeNum;
        var location = UserManager.I.UserDataSet?.UserLocation;
        return location is { Latitude: > 0 } or { Longitude: > 0 } ? int.MaxValue : 0;
    }
}
