public partial class MapPlayerDropController
{
    public enum Event
    {
        /// <summary>
        /// Makes `MapPlayerNavi` hide its distances while toasts take their place.
        /// </summary>
        CreateToast = 0,
        NoRankUp = 1,
        RankUp = 2,
    }
}
