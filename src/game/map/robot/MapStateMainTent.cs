/// <summary>The robot rests in its tent. News is shown meanwhile, except during the first rest, which a tutorial explains.</summary>
public class MapStateMainTent : MapSubState<MapStateMain>
{
    protected override Telling Lets =>
        Telling.Scenes | Telling.Chatter | (ParentState.IsTentTutorial ? Telling.Nothing : Telling.News);
}
