/*
 * Holds one key, which tells that a rank was updated.
 */
namespace Brevant.Live;

public class UILivePointRanking
{
    public enum Event
    {
        UpdateRank = 0,
    }
}
