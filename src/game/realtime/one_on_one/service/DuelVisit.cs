namespace Brevant.Live.Service;

/// The live in which this player was called and went: the live begins anew for him when he comes back.
static class DuelVisit
{
    /// 0 when he didn't get in: then he watches whoever plays in his place.
    public static int LiveId { get; set; }
}
