namespace Brevant;

/// While it stands on a stage, that has the light of this hour.
public class EventHour : Component
{
    public Daytime Daytime { get; set; }
}
