/*
 * Holds only the keys for showing and hiding an information banner.
 */
namespace Brevant.Live;

public class UILiveInformationBanner
{
    public enum ReceiveEvent
    {
        ShowBanner = 0,
        HideBanner = 1,
    }
}
