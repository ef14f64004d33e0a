/*
 * Shows a row of five or six stars with the first or last show_num of them visible. UpdateView
 * stores the request and lets Draw handle both rows; a row whose length is not total_num is
 * hidden, so another total shows neither.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>Up to five or six stars, lit from the left or from the right.</summary>
public class CommonStarRowUITpl : CommonStarRowUITplGen
{
    readonly List<Image> _five_star_list = [], _six_star_list = [];
    int _show_num, _total_num = 5;
    bool _to_right = true;
    string _star_path = "";

    protected override void OnAwake()
    {
        base.OnAwake();
        _five_star_list.AddRange([c_star_5_1, c_star_5_2, c_star_5_3, c_star_5_4, c_star_5_5]);
        _six_star_list.AddRange([c_star_6_1, c_star_6_2, c_star_6_3, c_star_6_4, c_star_6_5, c_star_6_6]);
    }

    /// <param name="to_right">Lit from the left.</param>
    public void UpdateView(int show_num, int total_num, bool to_right, string star_path)
    {
        (_show_num, _total_num, _to_right, _star_path) = (show_num, total_num, to_right, star_path);
        Draw(c_node_5, _five_star_list);
        Draw(c_node_6, _six_star_list);
    }

    void Draw(HorizontalLayout node, List<Image> stars)
    {
        node.GameObject.SetActiveIfNeeded(stars.Count == _total_num);
        if (stars.Count != _total_num) return;
        // An empty path leaves the pictures as they are.
        var sprite = _star_path.Length > 0 ? IconManager.Instance.GetStar(_star_path) : null;
        for (var k = 0; k < stars.Count; k++)
        {
            // From the right, 2 of 5 shows k = 3 and 4, since 2 >= 5 - k holds from k = 3 on.
            stars[k].GameObject.SetActiveIfNeeded(_to_right ? k < _show_num : _show_num >= stars.Count - k);
            if (_star_path.Length > 0) stars[k].SetImage(sprite);
        }
    }
}
