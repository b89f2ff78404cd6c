public class MapStateDestination : MapState
{
    public enum Event
    {
        StartMiniMap = 0,
        EndMiniMap = 1,
        EpisodeStartOpening = 2,
        ChangeState = 3,
        StartRealJump = 4,
        StartHeliportJump = 5,
        PlayJetPack = 6,
        TeleportEnd = 7,
        ShowUI = 8,
    }
}
