namespace Brevant.Net;

/// <summary>What every answer of the game server carries. The request layer applies both sets before the caller sees the answer.</summary>
[Serializable]
public class ResponseBase
{
    /// <summary>Absent when the call changed nothing of the user's.</summary>
    public UserDataSet? UserDataSet;
    public BadgeDataSet? BadgeDataSet;
}
