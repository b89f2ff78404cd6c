/// <summary>The player learns what to do when the robot is tired.</summary>
public class MapStateMainStaminaTutorial : MapSubState<MapStateMain>
{
    protected override Telling Lets => Telling.Scenes | Telling.Notices;
}
