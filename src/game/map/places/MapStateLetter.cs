/// A letter is written at a post box.
public class MapStateLetter : MapState;
