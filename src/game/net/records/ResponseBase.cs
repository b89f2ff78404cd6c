namespace Brevant.Net;

/// What every answer of the game server carries. The request layer applies both sets before the caller sees the answer.
[Serializable]
public class ResponseBase
{
    /// Absent when the call changed nothing of the user's.
    public UserDataSet? UserDataSet;
    public BadgeDataSet? BadgeDataSet;
}
