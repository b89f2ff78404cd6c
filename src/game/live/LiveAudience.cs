/// <summary>
/// Only names the events that change the audience's psyllium animation and colour.
/// </summary>
public class LiveAudience
{
    public enum RecvEvent
    {
        ChangePsylliumAnimation = 0,
        ChangePsylliumColor = 1,
    }
}
