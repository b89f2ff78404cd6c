/// What a battle of the story brought.
public class MapStateShootingResultStory : MapStateShootingResultBase;
