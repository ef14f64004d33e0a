/// <summary>Reports to the makers of the game how it is played. Nobody listens on the desktop.</summary>
public static class TADataSubmitUtils
{
    public static void SendCollectFarmCrop(int thing_type, int thing_id, long thing_count) { }
}
