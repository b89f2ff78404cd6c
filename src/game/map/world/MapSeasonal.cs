namespace Brevant;

/// <summary>Shows the one of its parts that is called like the present season, or else the one called `Else`.</summary>
public class MapSeasonal : Component
{
    protected override void OnCreated()
    {
        var shown = Object.Find(MapSeasons.Now.ToString()) ?? Object.Find("Else");
        foreach (var part in Object.Children.ToArray())
            part.ActiveSelf = part == shown;
    }
}
