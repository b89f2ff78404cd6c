/*
 * Only names the event for updated information; it holds no logic.
 */
namespace Brevant.Live;

public class InformationTrack
{
    public enum Event
    {
        UpdateInformation = 0,
    }
}
