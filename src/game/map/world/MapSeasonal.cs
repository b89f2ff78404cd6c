namespace Brevant;

/// <summary>Shows the child that has the name of the present season, or `Else` if there is none, and hides the others.</summary>
public class MapSeasonal : Component
{
    protected override void OnCreated()
    {
        var shown = Object.Find(MapSeasons.Now.ToString()) ?? Object.Find("Else");
        foreach (var part in Object.Children.ToArray())
            part.ActiveSelf = part == shown;
    }
}
