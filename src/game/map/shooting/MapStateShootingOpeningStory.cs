/// The story leads into a battle.
public class MapStateShootingOpeningStory : MapStateShootingOpeningBase;
